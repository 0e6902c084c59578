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
    internal static readonly DefaultContractResolver Names = new FastJsonResolver { NamingStrategy = new SnakeCaseNamingStrategy() };

    public static T Read<T>(JObject data, Bundle bundle) where T : class =>
        data.ToObject<T>(JsonSerializer.Create(new()
        {
            ContractResolver = Names,
            Converters = [new TextConverter<Sprite>(bundle.Sprite), new TextConverter<SoundClip>(bundle.Sound),
                new TextConverter<Color>(ParseColor), new StringEnumConverter(Names.NamingStrategy!, allowIntegerValues: false)],
        }))!;

    static Color ParseColor(string text) =>
        SkiaSharp.SKColor.TryParse(text, out var c) ? new Color(c.Red / 255f, c.Green / 255f, c.Blue / 255f, c.Alpha / 255f)
            : throw new JsonSerializationException($"'{text}' is not a colour");

    sealed class TextConverter<T>(Func<string, T?> read) : JsonConverter<T>
    {
        public override bool CanWrite => false;

        public override T ReadJson(
            JsonReader reader, Type objectType, T? existingValue, bool hasExistingValue, JsonSerializer serializer) =>
            reader.Value is string text && read(text) is { } value ? value
                : throw new JsonSerializationException($"'{reader.Path}' is '{reader.Value}', which is not a valid {typeof(T).Name}");

        public override void WriteJson(JsonWriter writer, T? value, JsonSerializer serializer) => throw new NotSupportedException();
    }
}
