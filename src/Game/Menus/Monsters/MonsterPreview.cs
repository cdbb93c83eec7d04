using System.Numerics;
using Fernway.Effects;
using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.Menus;

/// <summary>
/// The chosen monster as it moves in battle. One picture is loaded at a time, behind a spinner; of the monsters chosen meanwhile only the
/// last is loaded next.
/// </summary>
sealed class MonsterPreview
{
    const float Scale = 4, FadeSpeed = 6, SpinnerSpeed = -300, SpinnerFadeSpeed = 15;
    const int None = -1;

    readonly UiRect _place;
    readonly Image m_loading_img;
    readonly int _order;
    AssetLoad<KeyframeData>? m_eff_obj;
    EffectViewCtrl? _effect;
    int m_eff_enemy_id = None, m_eff_next_load_id = None;
    float m_eff_alpha;

    /// <summary>The player has gone on to a monster that has no picture while another one was still loading.</summary>
    bool _unwanted;

    /// <param name="place">The monster stands on its middle.</param>
    /// <param name="order">Of the canvas that the monster is drawn over.</param>
    public MonsterPreview(UiRect place, int order)
    {
        (_place, _order) = (place, order);
        m_loading_img = place.Box("loading_space").At(0, 120).Sign("spinner").Object.Get<Image>()!;
        m_loading_img.Enabled = false;
    }

    /// <param name="row">-1 shows nothing.</param>
    public void Show(int row)
    {
        _effect?.RequestDestroy();
        _effect = null;
        _unwanted = row == None;
        m_loading_img.Enabled = row != None;
        if (m_eff_obj != null)
            m_eff_next_load_id = row;
        else if (row != None)
            Load(row);
    }

    public void Step()
    {
        var seconds = Engine.Current.Time.Delta;
        if (_effect != null && m_eff_alpha < 0.99f)
            _effect.SetAlpha(m_eff_alpha = Math.Min(m_eff_alpha + FadeSpeed * seconds, 1));
        if (m_eff_obj is not { } load)
            return;
        m_loading_img.Object.Angle += SpinnerSpeed * seconds;
        m_loading_img.SetAlpha(Math.Min(m_loading_img.Color.A + SpinnerFadeSpeed * seconds, 1));
        if (!load.Done)
            return;
        m_eff_obj = null;
        if (m_eff_next_load_id != None)
            Load(m_eff_next_load_id);
        else if (!_unwanted)
            Place(load.Result);
    }

    public void Release()
    {
        (m_eff_obj, _effect) = (null, null);
        SpriteEffectManager.InstanceOrNull?.DataClear(SpriteEffectManager.TYPE_MONSTER_ALBUM);
    }

    void Load(int row)
    {
        (m_eff_enemy_id, m_eff_next_load_id) = (row, None);
        (m_loading_img.Object.Angle, m_loading_img.Color) = (0, Color.White.WithAlpha(0));
        var name = LoadDataManager.Instance.Monster_GetEff(row);
        m_eff_obj = Engine.Current.Assets.Load<KeyframeData>(SpriteEffectManager.GetLoadPath_AtEnemy(name));
    }

    void Place(KeyframeData? picture)
    {
        m_loading_img.Enabled = false;
        if (picture == null)
            return;
        _effect = SpriteEffectManager.Instance.Create(SpriteEffectManager.TYPE_MONSTER_ALBUM, picture, _place.Object, new EffectPlay
        {
            Position = _place.Object.WorldPosition + new Vector3(0, LoadDataManager.Instance.Monster_GetEffY(m_eff_enemy_id), 0),
            Scale = new Vector2(Scale),
            Order = _order + 1,
            Loop = true,
            OverCamera = true,
        });
        _effect.PlayWaiting();
        _effect.SetAlpha(m_eff_alpha = 0);
    }
}
