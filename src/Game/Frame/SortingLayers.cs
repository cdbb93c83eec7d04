namespace Fernway.Frame;

/// <summary>The layers of the camera's image, from back to front.</summary>
public static class SortingLayers
{
    public const int
        BattleBG = -6, BattleEnemy = -5, TitleBG = -4, TitleEffect = -3, MapUnder = -2, BattleUnder = -1, Default = 0,
        MapOverlay = 1, Menu = 2, BattleEnemyUI = 3, BattleChara = 4, BattleCommand = 5, BattleViewData = 6, BattleOption = 7,
        BattleResult = 8, BattleOverlay = 9;
}
