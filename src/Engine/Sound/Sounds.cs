namespace Engine2D;

/// <summary>Everything that can sound. The loudspeaker goes through it after each frame.</summary>
public sealed class Sounds
{
    readonly Time _time;
    readonly List<AudioSource> _sources = [];

    internal Sounds(Time time) => _time = time;

    public IReadOnlyList<AudioSource> Sources => _sources;

    public AudioSource AddSource()
    {
        var source = new AudioSource(_time);
        _sources.Add(source);
        return source;
    }
}
