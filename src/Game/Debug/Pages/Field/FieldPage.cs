using Fernway.Field;

namespace Fernway.Debug;

/// <summary>What there is to change while the party walks a map: the camera, the map and its chests.</summary>
public sealed class FieldPage : DebugPage
{
    protected override void Draw()
    {
        UseHorizontalScope(() => Button("カメラ設定", () =>
        {
            if (Engine.Current.Tree.First<MoveCamera>() != null)
                Open(new CameraPage());
        }));
        UseHorizontalScope(() =>
        {
            Button("マップデバッグ", () =>
            {
                if (LiveField != null)
                    Open(new MapPage());
            });
            Button("宝箱を全て初期化", () => CharacterManager.InstanceOrNull?.Treasure_AllClose());
        });
    }
}
