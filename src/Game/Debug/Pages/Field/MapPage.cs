namespace Fernway.Debug;

/// <summary>The ways to another map and into the tower, and the insets of the chips.</summary>
public sealed class MapPage : DebugPage
{
    protected internal override bool StandsAlone => true;
    protected override bool BackInRow => true;

    protected override void Draw()
    {
        UseHorizontalScope(() =>
        {
            Button("マップ変更", () => Open(new MapListPage()));
            Button("チップ隙間補正", () =>
            {
                Choices.Chips.Map_Chip_Initialize();
                Open(new ChipPage());
            });
        });
        UseHorizontalScope(() => Button("ミニマップ設定", OpenEmpty));
        UseHorizontalScope(() => { });
        UseHorizontalScope(() => Button("ローグライク設定", () => Open(new TowerPage())));
    }
}
