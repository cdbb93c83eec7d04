using System.Numerics;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Field;

/// <summary>The weather of a map: leaves on the wind, clouds, fog, drops that fall.</summary>
public sealed class MapEffects : Component
{
    readonly List<(EffectViewCtrl Effect, int Row)> m_eff_list = [];
    SceneObject? _sky, _target;

    static LoadDataManager Tables => LoadDataManager.Instance;

    /// <summary>Scripts take it away for a while.</summary>
    public bool Visible { set => _sky?.Active = value; }

    /// <summary>Takes the effects of a map in place of those before. Each joins as soon as it is there.</summary>
    public void Load(int map)
    {
        m_eff_list.Clear();
        _sky?.Destroy();
        var sky = _sky = Object.Add("Weather");
        for (var i = 0; i < Tables.Map_GetEffLength(map); i++)
            if (Tables.Map_GetEffID(map, i) is var row and not -1)
                Engine.Current.Assets.Load<KeyframeData>("Effects_" + Tables.m_map_eff_s[row], data =>
                {
                    if (sky.Alive && data != null)
                        Create(row, data);
                });
    }

    protected override void Step()
    {
        // A scene of the story may put somebody else in the leader's place.
        var changed = _target != CharacterManager.Instance.EffectTarget;
        _target = CharacterManager.Instance.EffectTarget;
        foreach (var (effect, row) in m_eff_list)
            if (changed && Tables.MapEff_GetTrackingType(row) == MAP_EFF_TRACKING_PLAYER)
            {
                effect.SetPosition(PlaceOf(row));
                effect.TrackingSet(_target);
            }
            else if (effect.PlayEndCheck() && effect.Alive && !effect.m_is_pause && Tables.m_map_eff_b[row, MAP_EFF_B_RESTART])
                effect.PlayUpdatePosition(PlaceOf(row));
    }

    void Create(int row, KeyframeData data)
    {
        var (loops, restarts) = (Tables.m_map_eff_b[row, MAP_EFF_B_LOOP], Tables.m_map_eff_b[row, MAP_EFF_B_RESTART]);
        var effect = SpriteEffectManager.Instance.Create(SpriteEffectManager.TYPE_MAP, data, _sky, new EffectPlay
        {
            Position = PlaceOf(row),
            Scale = new Vector2(Tables.MapEff_GetScale(row)),
            Action = Tables.m_map_eff_i[row, MAP_EFF_AC],
            Loop = loops,
            End = loops || restarts ? EffectEnd.Keep : EffectEnd.Hide,
        });
        var sorted = Tables.m_map_eff_b[row, MAP_EFF_B_LAYER_ENTRY];
        effect.EntryLayerManager(
            sorted ? CharaLayerManager.eLayerType.Default : (CharaLayerManager.eLayerType)Tables.m_map_eff_i[row, MAP_EFF_LAYER],
            Tables.m_map_eff_i[row, MAP_EFF_ORDER], 0);
        effect.TrackingSet(Tables.MapEff_GetTrackingType(row) switch
        {
            MAP_EFF_TRACKING_CAMERA => Camera.Main?.Object,
            MAP_EFF_TRACKING_PLAYER => CharacterManager.Instance.EffectTarget,
            _ => null,
        });
        effect.PlayWaiting();
        m_eff_list.Add((effect, row));
    }

    /// <summary>From the middle of the view, from the leader, or from the corner of the map.</summary>
    static Vector3 PlaceOf(int row)
    {
        const int FromView = 0, FromLeader = 1;
        var from = Tables.m_map_eff_i[row, MAP_EFF_POS_KIND] switch
        {
            FromView => Camera.Main?.Center ?? default,
            FromLeader => CharacterManager.Instance.EffectTarget?.WorldPosition.AsVector2() ?? default,
            _ => default,
        };
        return new Vector3(from + new Vector2(Tables.m_map_eff_i[row, MAP_EFF_POS_X], Tables.m_map_eff_i[row, MAP_EFF_POS_Y]) / 100, 0);
    }
}
