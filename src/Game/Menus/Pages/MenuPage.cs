using Fernway.Ui;

namespace Fernway.Menus;

/// <summary>A page of the menu: built when it opens, hidden while a page of a higher layer is shown, destroyed when it is left.</summary>
public abstract class MenuPage
{
    protected MenuScene Menu { get; private set; } = null!;
    protected UiRect Screen { get; private set; } = null!;

    /// <summary>The way back, which the page builds; the cancel key takes it, too.</summary>
    protected ButtonController Back { get; set; } = null!;

    /// <summary>One of the MENU_ ids of <see cref="MenuScene"/>, which gives the page its layer.</summary>
    public abstract int Id { get; }

    /// <summary>Whether the frame darkens the landscape behind the page.</summary>
    public virtual bool Dims => true;

    public void Create(MenuScene menu, int order)
    {
        Menu = menu;
        Screen = MakeScreen(order);
        Opened();
    }

    public virtual void Hide() => Screen.Object.Active = false;

    public void Show()
    {
        Screen.Object.Active = true;
        ComeBack();
    }

    public virtual void Destroy() => Screen.Object.Destroy();

    /// <summary>One frame of keys and taps.</summary>
    public abstract void Step();

    protected virtual UiRect MakeScreen(int order) => Kit.Screen(Menu.Object, GetType().Name, order, Build);

    protected virtual void Build(UiRect screen) { }

    /// <summary>The page is built and seen. Lists are filled from here on.</summary>
    protected virtual void Opened() { }

    /// <summary>The page that lay over this one is gone, and may have changed what this one shows: see Menu.m_menu_prev_state.</summary>
    protected virtual void ComeBack() { }

    /// <summary>Adds the way back and a title.</summary>
    protected void AddHeader(UiRect screen, string title) => Back = screen.Header(title).Back;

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
