using Newtonsoft.Json;

namespace Zorvane.Scripts.Game;

/// <summary>
/// A cell position or a size on a grid. X counts columns from the left, Y counts rows from the bottom.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
[method: JsonConstructor]
public readonly record struct Coord([property: JsonProperty("x")] int X, [property: JsonProperty("y")] int Y)
{
    public static Coord operator +(Coord a, Coord b) => new(a.X + b.X, a.Y + b.Y);
    public static Coord operator -(Coord a, Coord b) => new(a.X - b.X, a.Y - b.Y);
    public override string ToString() => $"({X}, {Y})";
}
