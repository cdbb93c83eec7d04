using System.Numerics;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>Who a character is, how far he has come, and how strong he is.</summary>
sealed class CharaStatusWindow
{
    const float PortraitWidth = 288, PortraitHeight = 576;
    static readonly Vector2 Left = new(0, 0.5f), Right = new(1, 0.5f);

    readonly Portrait _portrait;
    readonly Image _element, _exp;
    readonly Label _name, _job, _level, _expText;
    readonly StatusLines _status;

    /// <summary>At the left of a page.</summary>
    public static CharaStatusWindow AddTo(UiRect screen) => new(screen.Box("status_window").Pin(0, 1).At(60, -140).Sized(880, 900).Window());

    CharaStatusWindow(UiRect window)
    {
        var width = window.Size.X - 2 * Kit.Margin;
        var head = window.Box("head").Pin(0, 1).At(Kit.Margin, -Kit.Margin).Sized(width, 200);
        _element = head.Box("element").Pin(0, 1).Sized(60, 60).Object.Add<Image>();
        _name = head.Box("name").Pin(0, 1).At(76, 0).Sized(width - 76, 60).Text("", Kit.TextBig, alignment: Left);
        _job = head.Box("job").Pin(0, 1).At(0, -72).Sized(width, 44).Text("", Kit.TextSmall, Kit.Green, Left);
        _level = head.Box("level").Pin(1, 1).Sized(200, 60).Text("", alignment: Right);
        _expText = head.Box("exp_text").Pin(1, 1).At(0, -72).Sized(400, 44).Text("", Kit.TextSmall, alignment: Right);
        _exp = head.Box("exp_bg").Pin(0, 1).At(0, -124).Sized(width, 36).Gauge("gauge_exp");
        _portrait = Portrait.AddTo(window.Box("chara").Pin(0, 0).At(Kit.Margin, Kit.Margin).Sized(PortraitWidth, PortraitHeight));
        _status = new StatusLines(window.Box("status").Pin(1, 0).At(-Kit.Margin, Kit.Margin).Sized(width - PortraitWidth - Kit.Gap, 576), 1, 58);
    }

    public void ChangeCharacter(int character)
    {
        var (save, tables) = (SaveDataManager.Instance, LoadDataManager.Instance);
        var level = save.Chara_GetLevel(character);
        var need = tables.Exp_GetNextNeedValue(level, character);
        var exp = level >= ConstantName.PLAYER_LEVEL_MAX ? need : save.Characters.m_chara_i[character, SaveDataManager.CHARA_KIND_I_EXP];
        _element.Sprite = Skin.Current[$"element_{save.Chara_GetElement(character)}"];
        _name.Text = tables.Chara_GetName(character, true);
        _job.Text = save.Chara_GetJobText(character, needLevel: true);
        _level.Text = GetLocaleText(UTIL_LEVEL_ID).Replace("【レベル】", $"{level}");
        _expText.Text = GetLocaleText(MENU_CHARA_EXP_ID).Replace("【現在の経験値】", $"{exp}").Replace("【必要経験値】", $"{need}");
        _exp.ShowShare((float)exp / need);
        _portrait.Character = character;
        _status.Show(character);
    }
}
