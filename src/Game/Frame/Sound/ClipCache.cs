namespace Fernway.Frame;

/// <summary>The few clips that were used last, by key.</summary>
sealed class ClipCache
{
    sealed class Entry(string key)
    {
        AssetLoad<AudioClip>? _load;
        Action<AudioClip?>? _play;

        public string Key => key;

        public void Play(Action<AudioClip?>? play)
        {
            if (_load is { Done: true })
                play?.Invoke(_load.Result);
            else
                _play ??= play;
            _load ??= Engine.Current.Assets.Load<AudioClip>(key, clip => _play?.Invoke(clip));
        }
    }

    // Oldest first.
    readonly List<Entry> _entries = [];

    /// <summary>Has <paramref name="play"/> called with the clip: at once when it is there, else when it has come.</summary>
    public void Load(string key, int most, Action<AudioClip?>? play)
    {
        foreach (var known in _entries)
            if (known.Key == key)
            {
                known.Play(play);
                return;
            }
        MakeRoom(1, most);
        _entries.Add(new Entry(key));
        _entries[^1].Play(play);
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
