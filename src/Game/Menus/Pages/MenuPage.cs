namespace Fernway.Menus;

/// <summary>One page of the menu. It is built when it opens, waits out of sight while a page that it opened lies over it, and then goes.</summary>
public abstract class MenuPage
{
    protected MenuScene Menu { get; private set; } = null!;
    protected UiRect Screen { get; private set; } = null!;

    /// <summary>The way back, which the page builds; the cancel key takes it, too.</summary>
    protected ButtonController Back { get; set; } = null!;

    /// <summary>Whether the party is seen by its fire behind the page.</summary>
    public virtual bool ShowsCamp => false;

    /// <summary>Whether what lies behind is darkened.</summary>
    protected virtual bool Dims => true;

    public void Create(MenuScene menu, int order)
    {
        Menu = menu;
        Screen = Kit.Screen(menu.Object, GetType().Name, order, Build);
        Opened();
    }

    public void Hide() => Screen.Object.Active = false;

    public void Show()
    {
        Screen.Object.Active = true;
        ComeBack();
    }

    public virtual void Destroy() => Screen.Object.Destroy();

    /// <summary>One frame of keys and taps.</summary>
    public abstract void Step();

    protected abstract void Build(UiRect screen);

    /// <summary>The page is built and seen. Lists are filled from here on.</summary>
    protected virtual void Opened() { }

    /// <summary>The page that lay over this one is gone, and may have changed what this one shows.</summary>
    protected virtual void ComeBack() { }

    /// <summary>Darkens what lies behind the page, and adds the way back and a title.</summary>
    protected void AddHeader(UiRect screen, string title)
    {
        screen.Box("back_filter").Fill().Fill(Dims ? Kit.Shade : Color.Clear).Cover();
        Back = screen.Header(title).Back;
    }

    /// <summary>What was pressed: an index, or else an id. The way back is taken here and told as nothing.</summary>
    protected (int Index, eButtonUniqueType Id) ReadPress()
    {
        Back.PressWithCross();
        UIManager.Instance.GetButtonEventAll(out var index, out var id, out _);
        if (index != -1 || id != eButtonUniqueType.Menu_Back)
            return (index, id);
        GoBack();
        return (-1, eButtonUniqueType.None);
    }

    protected virtual void GoBack() => Menu.Back();
}
