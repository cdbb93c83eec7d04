namespace Fernway.Scenario;

/// <summary>Changes of map, and what a script opens over it.</summary>
sealed class MapCommands : ICommands
{
    readonly SkippedCommands _others = new();

    static MapScene? Field => UserSceneManager.Instance.GetScene<MapScene>();

    public bool Run(EventSlot slot, Command command)
    {
        switch (command)
        {
            case Command.MAP_CHANGE: Field?.Load_RequestMapChange(slot.ReadText(), -1); return false;
            case Command.MAP_SHOP:
                var shop = slot.ReadShort();
                Field?.OpenShop(shop);
                return false;
            default: return true;
        }
    }
}
