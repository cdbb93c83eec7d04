namespace Fernway.Frame;

/// <summary>
/// What one scene leaves to the next: where the party is, how it escapes, whom it is about to fight, and the larger assets that
/// several scenes show. Each room has its part in a file of its own.
/// </summary>
public sealed partial class UserCacheManager : ManagerSingleton<UserCacheManager>
{
    readonly KeptAsset<Texture> _battleBackground = new(), _menuBackground = new();

    public void BtlBG_Load(int bgNum) => _battleBackground.Load($"Texture_btlbg_{bgNum:00}");
    public bool BtlBG_CheckLoading() => _battleBackground.Loading;
    public Texture? BtlBG_Get() => _battleBackground.Value;

    public bool MenuBG_CheckLoading() => _menuBackground.Loading;
    public Texture? MenuBG_Get() => _menuBackground.Value;
}
