using System.Numerics;

namespace Fernway.Ui;

/// <summary>While it stands beside a camera, the camera draws a smaller picture, which is enlarged with hard edges.</summary>
public sealed class ResolutionConverter : Component
{
    const float RATE = 1.875f;

    /// <summary>The camera draws at full size again from this call on.</summary>
    public void Remove()
    {
        Get<Camera>()!.RenderSize = Screen.Size;
        Destroy();
    }

    protected override void Created() => Get<Camera>()!.RenderSize = Vector2.Truncate(Screen.Size / RATE);
}
