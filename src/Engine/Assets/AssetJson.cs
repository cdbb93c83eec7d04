using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine2D;

/// <summary>How records are written and read. A picture in a record stands there as its key.</summary>
public static class AssetJson
{
    static readonly JsonSerializerOptions Writing = OptionsFor(_ => null);

    public static byte[] Write<T>(T record) => JsonSerializer.SerializeToUtf8Bytes(record, Writing);

    internal static JsonSerializerOptions OptionsFor(Func<string, Texture?> findPicture) => new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new JsonStringEnumConverter(), new PictureByKey(findPicture) },
    };

    sealed class PictureByKey(Func<string, Texture?> find) : JsonConverter<Texture>
    {
        public override Texture Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var key = reader.GetString() ?? "";
            return find(key) ?? throw new InvalidDataException($"its picture \"{key}\" is missing");
        }

        public override void Write(Utf8JsonWriter writer, Texture picture, JsonSerializerOptions options) =>
            writer.WriteStringValue(picture.Name);
    }
}
