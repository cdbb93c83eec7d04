/*
 * Builds the options with which AssetFiles deserializes its records, so that a texture is looked
 * up by its key through the given function while the record is being read.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine2D;

/// <summary>How records are read. A picture in a record stands there as its key.</summary>
static class AssetJson
{
    public static JsonSerializerOptions ReadingWith(Func<string, Texture?> findPicture) => new()
    {
        IncludeFields = true,
        Converters = { new JsonStringEnumConverter(), new PictureByKey(findPicture) },
    };

    sealed class PictureByKey(Func<string, Texture?> find) : JsonConverter<Texture>
    {
        public override Texture Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var key = reader.GetString() ?? "";
            // AssetFiles catches this and puts the record's file in front, so the key is enough
            // here.
            return find(key) ?? throw new InvalidDataException($"its picture \"{key}\" is missing");
        }

        public override void Write(Utf8JsonWriter writer, Texture picture, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}
