using System.Text.Json;

namespace Engine2D;

/// <summary>Files by name, without their extension, and what they were made into. The same name always gives the same object.</summary>
abstract class AssetFiles
{
    readonly Dictionary<(string, Type), object> _made = [];
    readonly JsonSerializerOptions _json;

    protected AssetFiles() => _json = AssetJson.ReadingWith(Get<Texture>);

    /// <returns>Null when there is no such file.</returns>
    /// <exception cref="InvalidDataException">The file is damaged; the message names it.</exception>
    public T? Get<T>(string name) where T : class
    {
        if (_made.TryGetValue((name, typeof(T)), out var made))
            return (T)made;
        var file = AssetPath.FileOf(name) + Extension(typeof(T));
        if (Read(file) is not { } bytes)
            return null;
        try
        {
            made = Make<T>(name[(name.LastIndexOf('/') + 1)..], bytes);
        }
        catch (Exception e) when (e is JsonException or InvalidDataException)
        {
            throw new InvalidDataException($"{Where(file)} cannot be read: {e.Message}", e);
        }
        _made.Add((name, typeof(T)), made);
        return (T)made;
    }

    /// <summary>The whole file, null when there is none.</summary>
    protected abstract byte[]? Read(string file);

    /// <summary>The file's place in words, for a message.</summary>
    protected abstract string Where(string file);

    public static string Extension(Type type) =>
        type == typeof(Texture) ? ".png" : type == typeof(AudioClip) ? ".wav" : type == typeof(byte[]) ? ".bytes" : ".json";

    object Make<T>(string name, byte[] bytes) =>
        typeof(T) == typeof(Texture) ? PngReader.Read(name, bytes)
        : typeof(T) == typeof(AudioClip) ? new AudioClip(name, bytes)
        : typeof(T) == typeof(byte[]) ? bytes
        : JsonSerializer.Deserialize<T>(bytes, _json) ?? throw new InvalidDataException("it holds nothing");
}
