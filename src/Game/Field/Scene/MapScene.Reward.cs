using System.Numerics;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Field;

// What the party gets, by the way or from a script.
public sealed partial class MapScene
{
    /// <summary>The star behind the window that tells of it reaches beyond its edges.</summary>
    const float RewardScale = 3.5f;

    /// <summary>To be shown. The number is the row of equipment that is stronger than usual, else -1.</summary>
    public event Action<Reward, int>? RewardGot;

    public void GiveReward(Reward reward)
    {
        RewardGot?.Invoke(reward, reward.Give());
        Ui.Map.ShowMarks();
        var tables = LoadDataManager.Instance;
        Engine.Current.Assets.Load<KeyframeData>(tables.m_eff_s[ConstantName.EFF_REWARD_ID, EFF_S_PREFAB], star =>
        {
            if (Alive && star != null)
                SpriteEffectManager.Instance.Create(SpriteEffectManager.TYPE_REWARD, star, Object, new EffectPlay
                {
                    Position = new Vector3(_camera.Place, 0),
                    Scale = new Vector2(tables.m_eff_f[ConstantName.EFF_REWARD_ID, EFF_F_SCALE_MAP] * RewardScale),
                    Layer = SortingLayers.Menu,
                }).PlayWaiting();
        });
    }
}
