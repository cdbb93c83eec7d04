namespace Fernway.Effects;

/// <summary>A character whose picture is a looping effect, such as a flame. It looks the same from every side.</summary>
public sealed class Chara_Effect : Chara_GraphicInterface
{
    EffectViewCtrl _effect = null!;

    /// <summary>Starts the effect under the character's object, which takes it along and gives it its scale.</summary>
    public void Initialize(KeyframeData data, int type, int number, float speed)
    {
        _effect?.GetEffectObject().Destroy();
        _effect = SpriteEffectManager.Instance.Create(type, data, Object, new EffectPlay
        {
            Position = Object.WorldPosition,
            Action = number,
            Speed = speed,
            Loop = true,
            End = EffectEnd.Keep,
        });
        _effect.PlayWaiting();
    }

    /// <summary>Shown again, the effect starts from its beginning.</summary>
    public override void SetViewActive(bool active)
    {
        if (active)
            _effect.PauseOff(replaySkip: false);
        else
            _effect.PauseOn(replaySkip: false);
    }

    public override void SetAnimationNumber(int number, bool reset) => _effect.SetAction(number);
    public override void SetAnimationSpeed(float speed) => _effect.SetPlaySpeed(speed);
    public override Renderer GetMeshRenderer() => _effect.GetMeshRenderer();
}
