using System.Numerics;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;

namespace Fernway.Debug;

/// <summary>Begins a fresh climb of the tower, on its first floor or on any other.</summary>
public sealed class TowerPage : DebugPage
{
    protected override void Draw()
    {
        UseHorizontalScope(() =>
        {
            Button("ローグライク開始", () => MapListPage.GoTo(LoadDataManager.RogueMapName));
            Button("指定した階層へ移動", () => Open(new TowerFloorsPage()));
        });
        UseHorizontalScope(() => Button("タイルマップ固定", OpenEmpty));
    }
}

/// <summary>The floors by number: the present one red, those with a boss orange.</summary>
public sealed class TowerFloorsPage : DebugPage
{
    const int Floors = 50;

    static SaveDataManager Save => SaveDataManager.Instance;

    protected override void Draw() => Rows(Floors, 10, i =>
    {
        var floor = i + 1;
        var color = floor == Save.Rogue_GetLevel() ? eColorList.Red
            : floor % SaveDataManager.ROGUE_BOSS_LEVEL == 0 ? eColorList.Orange : eColorList.Gray;
        Button($"{floor}", () => StartOn(floor), color, new Vector2(146.88f, 117));
    });

    /// <summary>The run begins one floor below and takes the stairs, so that the floor is laid out as in a real climb.</summary>
    static void StartOn(int floor)
    {
        if (FieldToLeave() is not { } field)
            return;
        Save.Rogue_Reset();
        Save.Rogue_Setup(nextLevel: false, Engine.Current.Random);
        Save.Rogue.m_rogue_i[SaveDataManager.ROGUE_STAGE_LEVEL] = floor - 1;
        field.Load_RequestJump(LoadDataManager.RogueMapName, rogueLikeNext: true);
    }
}
