using Newtonsoft.Json;
using Newtonsoft.Json.Converters;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Zorvane.BundleObject;

/// <summary>
/// Deserializes the JSON of an asset in a bundle. Member names are in snake case, images and sounds are the names of
/// files in the bundle, and colours are "#RRGGBB" or "#AARRGGBB". Throws if any value cannot be read.
/// </summary>
public static class BundleData
{
    /// <summary>Maps member names to the snake-case names used in bundles.</summary>
    internal static readonly DefaultContractResolver Names =
        new FastJsonResolver { NamingStrategy = new SnakeCaseNamingStrategy() };

    public static T Read<T>(JObject data, Bundle bundle) where T : class
    {
        var serializer = JsonSerializer.Create(new()
        {
            ContractResolver = Names,
            Converters =
            [
                new TextConverter<Sprite>(bundle.Sprite),
                new TextConverter<SoundClip>(bundle.Sound),
                new TextConverter<Color>(ParseColor),
                new StringEnumConverter(Names.NamingStrategy!, allowIntegerValues: false),
            ],
        });
        return data.ToObject<T>(serializer)!;
    }

    static Color ParseColor(string text)
    {
        if (!SkiaSharp.SKColor.TryParse(text, out var color))
        {
            throw new JsonSerializationException($"'{text}' is not a colour");
        }
        return new(color.Red / 255f, color.Green / 255f, color.Blue / 255f, color.Alpha / 255f);
    }

    /// <summary>Reads values that are written as text. Throws if the text cannot be read.</summary>
    sealed class TextConverter<T>(Func<string, T?> read) : JsonConverter<T>
    {
        public override bool CanWrite => false;

        public override T ReadJson(
            JsonReader reader, Type objectType, T? existingValue, bool hasExistingValue, JsonSerializer serializer)
        {
            if (reader.Value is string text && read(text) is { } value) return value;

            throw new JsonSerializationException(
                $"'{reader.Path}' is '{reader.Value}', which is not a valid {typeof(T).Name}");
        }

        public override void WriteJson(JsonWriter writer, T? value, JsonSerializer serializer) =>
            throw new NotSupportedException();
    }
}
