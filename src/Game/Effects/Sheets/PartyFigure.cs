using System.Numerics;
using Fernway.Frame;

namespace Fernway.Effects;

/// <summary>
/// The small figure of a character in a window, walking on the spot. It appears as soon as the sheet of all figures is loaded.
/// </summary>
public sealed class PartyFigure : Component
{
    int _character = -1;

    public required XmlAnim_Ctrl Sheet { get; init; }

    /// <param name="feet">A box whose pivot is where the figure stands.</param>
    /// <param name="scale">Pixels of the screen for one pixel of the sheet.</param>
    public static PartyFigure AddTo(UiRect feet, float scale)
    {
        feet.Object.Scale = new Vector2(scale);
        var sheet = feet.Object.Add<XmlAnim_Ctrl>();
        feet.Object.Add<SheetImage>();
        return feet.Object.Add(new PartyFigure { Sheet = sheet });
    }

    /// <param name="character">-1 shows no figure.</param>
    public void Show(int character)
    {
        _character = character;
        Sheet.SetViewActive(character != -1);
        if (character == -1 || UserCacheManager.Instance.PartyUtilXml_GetXml() is not { } figures)
            return;
        if (Sheet.GetAnimData() == null)
            Sheet.EntryData(figures, ConstNames.UI_PARTY_XML_SPEED);
        Sheet.SetAnimationNumber(character, reset: true);
    }

    protected override void Created() => UserCacheManager.Instance.PartyUtilXml_Load();

    protected override void Step()
    {
        if (Sheet.GetAnimData() == null)
            Show(_character);
    }
}
