using System.Numerics;
using Fernway.Effects;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Field;

// What lies over a map: its weather (rows of MAP_EFF) and its moving pictures (rows of IMG_EFF).
public sealed partial class CharacterManager
{
    /// <summary>What the place of a map effect counts from; any other kind counts from the corner of the map.</summary>
    const int FromView = 0, FromLeader = 1;

    sealed record cMapEffData(EffectViewCtrl Effect, int m_eff_id, bool m_restart, int m_pos_kind, Vector2 m_pos, bool m_tracking);

    readonly List<cMapEffData> m_eff_list = [];
    readonly List<IImgEffController> m_img_eff_list = [];

    /// <summary>The parent of the map's own effects and of those that scripts put on it.</summary>
    public SceneObject m_eff_root { get; private set; } = null!;

    /// <summary>Starts a row of the map effects. The leader and the camera stand in their places already.</summary>
    public void Effect_Entry(int row, KeyframeData data)
    {
        var (numbers, loops) = (Tables.m_map_eff_i, Tables.m_map_eff_b[row, MAP_EFF_B_LOOP]);
        var restarts = !loops && Tables.m_map_eff_b[row, MAP_EFF_B_RESTART];
        var effect = SpriteEffectManager.Instance.Create(SpriteEffectManager.TYPE_MAP, data, m_eff_root, new EffectPlay
        {
            Scale = new Vector2(Tables.MapEff_GetScale(row)),
            Action = numbers[row, MAP_EFF_AC],
            Loop = loops,
            End = loops || restarts ? EffectEnd.Keep : EffectEnd.Hide,
        });
        effect.PlayWaiting();
        if (Tables.m_map_eff_b[row, MAP_EFF_B_LAYER_ENTRY])
            effect.EntryLayerManager();
        else
            effect.SetLayer(((CharaLayerManager.eLayerType)numbers[row, MAP_EFF_LAYER]).GetSortingLayerID(), numbers[row, MAP_EFF_ORDER]);

        var offset = new Vector2(numbers[row, MAP_EFF_POS_X], numbers[row, MAP_EFF_POS_Y]) / SpriteRenderer.PixelsPerUnit;
        m_eff_list.Add(new cMapEffData(effect, row, restarts, numbers[row, MAP_EFF_POS_KIND], offset, Tables.MapEff_CheckTracking(row)));
        PlaceEffect(m_eff_list[^1]);
    }

    /// <summary>After a battle the camera and the leader are new ones: the effects find their places and targets again.</summary>
    public void Effect_BattleComeback() => m_eff_list.ForEach(PlaceEffect);

    /// <summary>
    /// The effects that go with the leader go with a person instead; with -1, or without that person, with the leader again.
    /// </summary>
    public void Effect_ChangeTrackingTarget(int npcId)
    {
        var person = npcId == -1 ? null : NPC_GetCtrl(npcId);
        foreach (var entry in m_eff_list)
            if (entry is { m_tracking: true, m_pos_kind: FromLeader })
            {
                PlaceEffect(entry);
                if (person == null)
                    continue;
                entry.Effect.SetPosition(entry.m_pos + person.Place);
                entry.Effect.TrackingSet(person.Object);
            }
    }

    public void Effect_SetAllActive(bool active)
    {
        foreach (var entry in m_eff_list)
            entry.Effect.GetEffectObject().Active = active;
    }

    public void ImgEff_Entry(IImgEffController effect) => m_img_eff_list.Add(effect);
    public void ImgEff_Remove(IImgEffController effect) => m_img_eff_list.Remove(effect);
    public void ImgEff_TrackingChange_Player() => m_img_eff_list.ForEach(static effect => effect.ChangePropertyTarget_Player());
    public void ImgEff_TrackingChange_NPC(int id) => m_img_eff_list.ForEach(effect => effect.ChangePropertyTarget_NPC(id));
    public void ImgEff_Comeback_Btl() => m_img_eff_list.ForEach(static effect => effect.SetProperty());
    public void ImgEff_SetEnable(bool enable) => m_img_eff_list.ForEach(effect => effect.Object.Active = enable);

    void Effect_MainProc()
    {
        foreach (var entry in m_eff_list)
            if (entry.m_restart && entry.Effect.PlayEndCheck())
                entry.Effect.PlayUpdatePosition(new Vector3(Effect_GetPosition(entry), 0));
    }

    Vector2 Effect_GetPosition(cMapEffData entry) => entry.m_pos + entry.m_pos_kind switch
    {
        FromView => Camera.Main?.Center ?? default,
        FromLeader => MainPlayer_GetCtrl()?.Place ?? default,
        _ => default,
    };

    void PlaceEffect(cMapEffData entry)
    {
        entry.Effect.SetPosition(Effect_GetPosition(entry));
        entry.Effect.TrackingSet(Tables.MapEff_GetTrackingType(entry.m_eff_id) switch
        {
            MAP_EFF_TRACKING_CAMERA => Camera.Main?.Object,
            MAP_EFF_TRACKING_PLAYER => MainPlayer_GetCtrl()?.Object,
            _ => null,
        });
    }
}
