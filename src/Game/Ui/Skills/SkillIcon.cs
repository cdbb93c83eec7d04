using static Fernway.Script.LoadDataManager;

namespace Fernway.Ui;

/// <summary>The picture of a skill or a passive. Unlike equipment, neither carries stars: their level stands in their name.</summary>
public sealed class SkillIcon(UiRect box)
{
    static readonly Color Dark = new(0.5f, 0.5f, 0.5f);

    readonly Image _picture = box.Object.Add<Image>();

    /// <param name="id">-1 shows nothing.</param>
    /// <param name="dark">For a skill that cannot be used now.</param>
    public void Show(bool psv, int id, bool dark = false)
    {
        var tables = LoadDataManager.Instance;
        var icon = id == -1 ? -1 : psv ? tables.m_psv_i[id, PSV_I_ICON_ID] : tables.m_skill_i[id, SKILL_I_ICON_ID];
        _picture.Sprite = ItemIcons.Current[icon];
        _picture.Enabled = _picture.Sprite != null;
        _picture.Color = dark ? Dark : Color.White;
    }
}
