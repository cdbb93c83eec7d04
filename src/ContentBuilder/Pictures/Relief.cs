namespace Fernway.ContentBuilder.Pictures;

/// <summary>
/// Light from the upper left on a soft shape. The stencil is blurred into a cushion as round as the shape asks for;
/// where the cushion rises towards the light it is bright, where it falls away it is dark.
/// </summary>
public sealed class Relief
{
    readonly Stencil _shape;
    readonly int _room;
    readonly int _width;
    readonly float[] _cushion;
    readonly float _reach;

    public Relief(Stencil shape, float roundness)
    {
        _shape = shape;
        _reach = roundness * 0.75f;
        _room = (int)MathF.Ceiling(roundness * 2) + 2;
        _width = shape.Width + 2 * _room;
        var height = shape.Height + 2 * _room;
        _cushion = new float[_width * height];
        for (var y = 0; y < shape.Height; y++)
            for (var x = 0; x < shape.Width; x++)
                _cushion[(y + _room) * _width + x + _room] = shape[x, y] ? 1 : 0;
        var radius = Math.Max(1, (int)MathF.Round(roundness * 0.42f));
        var line = new float[Math.Max(_width, height)];
        for (var pass = 0; pass < 3; pass++)
        {
            for (var y = 0; y < height; y++)
                Blur(y * _width, 1, _width, radius, line);
            for (var x = 0; x < _width; x++)
                Blur(x, _width, height, radius, line);
        }
    }

    /// <summary>-1 in the deepest shade, 1 in full light.</summary>
    public float Light(int x, int y) =>
        At(x + _room + _reach, y + _room + _reach) - At(x + _room - _reach, y + _room - _reach);

    float At(float x, float y)
    {
        var (left, top) = ((int)x, (int)y);
        var (fx, fy) = (x - left, y - top);
        var i = top * _width + left;
        if (i < 0 || i + _width + 1 >= _cushion.Length)
            return 0;
        return (_cushion[i] * (1 - fx) + _cushion[i + 1] * fx) * (1 - fy)
            + (_cushion[i + _width] * (1 - fx) + _cushion[i + _width + 1] * fx) * fy;
    }

    void Blur(int start, int step, int length, int radius, float[] line)
    {
        for (var i = 0; i < length; i++)
            line[i] = _cushion[start + i * step];
        var sum = 0f;
        for (var i = -radius; i < length; i++)
        {
            if (i + radius < length)
                sum += line[i + radius];
            if (i - radius - 1 >= 0)
                sum -= line[i - radius - 1];
            if (i >= 0)
                _cushion[start + i * step] = sum / (2 * radius + 1);
        }
    }
}
