/*
 * Converts through a private struct whose two named members fix the JSON form, so that none of the
 * vector's own members reach the output.
 */
using System.Numerics;
using Newtonsoft.Json;

namespace Zorvane.Engine;

/// <summary>Points as {"x", "y"}.</summary>
public sealed class PointConverter : JsonConverter<Vector2>
{
    struct Point
    {
        [JsonProperty("x")] public float X;
        [JsonProperty("y")] public float Y;
    }

    public override Vector2 ReadJson(
        JsonReader reader, Type objectType, Vector2 existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        // A JSON null becomes (0, 0), and a missing member stays 0.
        var point = serializer.Deserialize<Point?>(reader) ?? default;
        return new(point.X, point.Y);
    }

    public override void WriteJson(JsonWriter writer, Vector2 value, JsonSerializer serializer) =>
        serializer.Serialize(writer, new Point { X = value.X, Y = value.Y });
}
