using Newtonsoft.Json;

namespace Zorvane.Engine;

/// <summary>
/// Writes dates as Unix timestamps in whole seconds, ignoring their <see cref="DateTime.Kind"/>. A timestamp is read as
/// a date of unspecified kind, and null as <see cref="DateTime.UnixEpoch"/>.
/// </summary>
public sealed class UnixTimestampConverter : JsonConverter<DateTime>
{
    public override DateTime ReadJson(
        JsonReader reader, Type objectType, DateTime existingValue, bool hasExistingValue, JsonSerializer serializer) =>
        reader.TokenType switch
        {
            JsonToken.Null => DateTime.UnixEpoch,
            JsonToken.Integer when reader.Value is long seconds => new DateTime(1970, 1, 1).AddSeconds(seconds),
            _ => throw new JsonSerializationException(
                $"'{reader.Path}' is '{reader.Value}', not a whole number of seconds"),
        };

    public override void WriteJson(JsonWriter writer, DateTime value, JsonSerializer serializer) =>
        writer.WriteValue((value.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond);
}
