using System.Numerics;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Animation;

/// <summary>The shape of a board, for what runs around it and over it.</summary>
public sealed class BoardEdgeAnimationSettings : Asset
{
    /// <summary>The outline, closed, as its document gives it.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class EdgePoints
    {
        public sealed record Point([property: JsonProperty("x")] float X, [property: JsonProperty("y")] float Y);

        [JsonProperty("edgePoints")] public Point[] Points = [];
    }

    /// <summary>The text of that document.</summary>
    public string vectorPaths = "";
    /// <summary>How many of its units are as long as a cell of the board.</summary>
    public int boardSizeMultiplier = 100;
    /// <summary>The whole shape: the brighter, the farther from its edge.</summary>
    public Sprite shapeSDFTexture = null!;

    /// <summary>Counted from the lower left corner of the board, which the line may leave.</summary>
    public IReadOnlyList<Vector2> edgePoints = [];

    public void Init() => edgePoints =
        [.. JSON.Deserialize<EdgePoints>(vectorPaths)!.Points.Select(static point => new Vector2(point.X, point.Y))];
}
