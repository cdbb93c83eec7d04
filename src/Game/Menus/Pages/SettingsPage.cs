/*
 * Hosts a ConfigController inside the menu, which gets its ways out as callbacks in Build, runs
 * through Step and has its own object removed in Destroy.
 */
namespace Fernway.Menus;

/// <summary>The settings as a page of the menu.</summary>
sealed class SettingsPage : MenuPage
{
    ConfigController _settings = null!;

    protected override void Build(UiRect screen)
    {
        _settings = ConfigController.Make(Menu.Object, Menu.NextOrder);
        _settings.Initialize(Menu.Back, Menu.RequestTitleBack);
        // Reported as soon as the page is built, whether or not a setting is then touched.
        Menu.SetDataChanged();
    }

    public override void Step() => _settings.MainProc();

    public override void Destroy()
    {
        _settings.Object.Destroy();
        base.Destroy();
    }
}
