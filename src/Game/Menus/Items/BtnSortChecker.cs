using Fernway.Ui;

namespace Fernway.Menus;

/// <summary>
/// A check box of the filter dialog. Select index 0 is the root box, which stands for its whole group; index n + 1 is the box of key n.
/// </summary>
sealed class BtnSortChecker : ButtonController
{
    public required Image m_img { get; init; }

    /// <summary>Changes the filter and has the boxes drawn anew.</summary>
    public required Action<BtnSortChecker> SwitchSprite { get; init; }

    public bool IsRoot => SelectIndex == 0;
    public int Key => SelectIndex - 1;
    public bool IsChecked { get; private set; }

    public void SetSprite(bool isChecked)
    {
        IsChecked = isChecked;
        m_img.Sprite = Skin.Current[!isChecked ? "check" : IsRoot ? "check_yellow" : "check_red"];
    }

    public override void ButtonProc()
    {
        base.ButtonProc();
        SwitchSprite(this);
    }
}
