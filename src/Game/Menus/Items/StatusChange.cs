using Fernway.Frame;
using Fernway.Ui;

namespace Fernway.Menus;

/// <summary>A status now, an arrow, and the status with another piece of equipment, at the right end of a strip.</summary>
sealed class StatusChange
{
    const float ArrowSize = 32;

    readonly Label _now, _then;
    readonly SceneObject _arrow;

    public StatusChange(UiRect strip, float size)
    {
        // Room for five digits.
        var width = size * 3;
        _then = Number("after", 8, side: 0);
        _arrow = strip.Box("cursol").Pin(1, 0.5f).At(-Kit.Gap - width, 0).Sign("arrow_right").Sized(ArrowSize, ArrowSize).Object;
        _now = Number("prev", Kit.Gap + width + ArrowSize + 8, side: 1);

        Label Number(string name, float right, float side) =>
            strip.Box(name).Pin(1, 0.5f).At(-right, 0).Sized(width, strip.Size.Y).Text("", size, alignment: new(side, 0.5f));
    }

    /// <param name="hidesEqual">Leaves out the arrow and the second value when nothing changes.</param>
    public void Show(int now, int then, bool hidesEqual = false)
    {
        _arrow.Active = !hidesEqual || then != now;
        (_now.Text, _then.Text) = ($"{now}", _arrow.Active ? $"{then}" : "");
        _then.Color = then > now ? ConstantName.GetTextColor_StatusUp()
            : then < now ? ConstantName.GetTextColor_StatusDown()
            : ConstantName.GetTextColor_Default();
    }
}
