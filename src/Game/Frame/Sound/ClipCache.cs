namespace Fernway.Frame;

/// <summary>The few clips that were used last, by key.</summary>
sealed class ClipCache
{
    sealed class Entry(string key)
    {
        public readonly string Key = key;
        public AssetLoad<AudioClip>? Load;
        public Action<AudioClip?>? Play;
    }

    // Oldest first.
    readonly List<Entry> _entries = [];

    /// <summary>Has <paramref name="play"/> called with the clip: at once when it is there, else when it has come.</summary>
    public void Load(string key, int most, Action<AudioClip?>? play)
    {
        if (_entries.Find(entry => entry.Key == key) is not { } entry)
        {
            MakeRoom(1, most);
            _entries.Add(entry = new Entry(key) { Play = play });
            entry.Load = Engine.Current.Assets.Load<AudioClip>(key, clip => entry.Play?.Invoke(clip));
        }
        else if (entry.Load!.Done)
            play?.Invoke(entry.Load.Result);
        else
            entry.Play ??= play;
    }

    /// <summary>Drops the oldest clips, so that with some more there are not too many.</summary>
    public void MakeRoom(int more, int most)
    {
        if (more <= 0)
            return;
        if (_entries.Count < more)
            _entries.Clear();
        _entries.RemoveRange(0, Math.Clamp(_entries.Count + more - most, 0, _entries.Count));
    }

    public void Clear() => _entries.Clear();
}
