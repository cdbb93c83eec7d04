using System.Numerics;
using Fernway.Effects;
using Fernway.Frame;

namespace Fernway.Field;

// The burst of light behind every window that tells of a reward, on the field and in the menu.
public sealed partial class MapScene
{
    public const int REWARD_KIND_STRENGTH = 0, REWARD_KIND_TREASURE = 1;

    /// <summary>Among the screen canvases: over the field's buttons and caption, below every page and dialog.</summary>
    const int RewardOrder = 9;

    EffectViewCtrl? _rewardEffect;

    /// <summary>
    /// Shows the burst until <see cref="Reward_RequestEffHide"/>, and plays the sounds of its kind. It is drawn over the camera's image,
    /// so neither the camera in use nor the darkness of a map changes it.
    /// </summary>
    public void Reward_RequestEffShow(int kind)
    {
        Reward_RequestEffHide();
        if (UserCacheManager.Instance.m_reward_eff_obj is { } burst)
        {
            _rewardEffect = SpriteEffectManager.Instance.Create(SpriteEffectManager.TYPE_REWARD, burst, Object, new EffectPlay
            {
                Position = new Vector3(Screen.Size / 2, 0),
                Order = RewardOrder,
                End = EffectEnd.Keep,
                OverCamera = true,
            });
            _rewardEffect.PlayWaiting();
        }
        if (kind == REWARD_KIND_STRENGTH)
            AudioManager.Instance.SE_Play(ConstantName.SE_STRENGTH);
        if (kind is REWARD_KIND_STRENGTH or REWARD_KIND_TREASURE)
            AudioManager.Instance.SE_Play(ConstantName.SE_GET_REWARD);
    }

    /// <summary>Puts the burst at another place among the screen canvases, as between a page's shade and its window.</summary>
    public void Reward_SetEffLayer(int order) => _rewardEffect?.SetSortingOrder(order);

    public void Reward_RequestEffHide()
    {
        SpriteEffectManager.Instance.DataClear(SpriteEffectManager.TYPE_REWARD);
        _rewardEffect = null;
    }
}
