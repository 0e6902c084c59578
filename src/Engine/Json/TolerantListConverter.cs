/*
 * Loads the whole array first, then deserialises each entry through a reader of its own, so an
 * entry that fails halfway cannot leave the caller's reader in the middle of the list. The
 * remaining entries keep their order, but move up when an earlier one is dropped.
 */
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Engine;

/// <summary>Reads a list item by item. Invalid items are logged and skipped.</summary>
public sealed class TolerantListConverter<T> : JsonConverter<List<T>>
{
    public override bool CanWrite => false;

    public override List<T>? ReadJson(
        JsonReader reader, Type objectType, List<T>? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null) return null;

        var path = reader.Path;
        var result = new List<T>();
        // Damaged JSON or a value that is not an array throws here, outside the try, and fails the
        // whole list.
        foreach (var (i, entry) in reader.LoadWithoutDates<JArray>().Index())
        {
            try
            {
                if (serializer.Deserialize<T>(entry.CreateReader()) is { } read) result.Add(read);
                else Log.Warning($"Skipped entry {i} of '{path}': null or unknown type");
            }
            catch (Exception e) when (IsCausedByItem(e))
            {
                Log.Warning($"Skipped invalid entry {i} of '{path}': {e.GetBaseException().Message}");
            }
        }
        return result;
    }

    public override void WriteJson(JsonWriter writer, List<T>? value, JsonSerializer serializer) =>
        throw new NotSupportedException();

    /// <summary>
    /// Exceptions of other kinds are not caught, and end the read.
    /// </summary>
    static bool IsCausedByItem(Exception e) => e switch
    {
        JsonException or ArgumentException or FormatException or OverflowException => true,
        TargetInvocationException { InnerException: JsonException } => true,   // thrown by a deserialisation callback
        _ => false,
    };
}
