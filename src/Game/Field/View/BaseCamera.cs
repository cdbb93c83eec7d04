using System.Collections;
using Fernway.Frame;

namespace Fernway.Field;

/// <summary>A camera with a zoom factor. At zoom 1 it shows 960 pixels of art from top to bottom; a larger zoom shows less.</summary>
public class BaseCamera : Component
{
    const float INSCRIBED_VIRTUAL_HEIGHT = 960, PIXELS_PER_UNIT = 100;

    public Camera CameraObject { get; private set; } = null!;
    public float m_zoom { get; private set; } = 1;

    public void SetZoom(float zoom)
    {
        m_zoom = zoom;
        CameraObject.Size = INSCRIBED_VIRTUAL_HEIGHT / (zoom * 2) / PIXELS_PER_UNIT;
    }

    /// <summary>Changes the zoom evenly over some seconds. The caller runs the routine.</summary>
    public IEnumerator SetZoom_Routine(float zoom, float seconds)
    {
        var (time, from) = (Engine.Current.Time, m_zoom);
        for (var end = time.Now + seconds; time.Now < end;)
        {
            SetZoom(float.Lerp(zoom, from, Util.Remaining(end, time.Now, seconds)));
            yield return null;
        }
        SetZoom(zoom);
    }

    protected override void Created()
    {
        CameraObject = Object.GetOrAdd<Camera>();
        SetZoom(m_zoom);
    }
}
