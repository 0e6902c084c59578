using System.Numerics;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Animation;

/// <summary>The shape of a board, for effects that run along its edge or across it.</summary>
public sealed class BoardEdgeAnimationSettings : Asset
{
    /// <summary>The closed outline of the board, as serialized in <see cref="vectorPaths"/>.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class EdgePoints
    {
        public sealed record Point([property: JsonProperty("x")] float X, [property: JsonProperty("y")] float Y);

        [JsonProperty("edgePoints")] public Point[] Points = [];
    }

    /// <summary>The <see cref="EdgePoints"/> as JSON.</summary>
    public string vectorPaths = "";
    /// <summary>The length of one board cell, in the units of the outline.</summary>
    public int boardSizeMultiplier = 100;
    /// <summary>The shape as a distance field: the brighter a pixel, the farther it is from the edge.</summary>
    public Sprite shapeSDFTexture = null!;

    /// <summary>The outline relative to the lower-left corner of the board. Points may lie outside the board.</summary>
    public IReadOnlyList<Vector2> edgePoints = [];

    public void Init()
    {
        var outline = JSON.Deserialize<EdgePoints>(vectorPaths)!;
        edgePoints = [.. outline.Points.Select(static point => new Vector2(point.X, point.Y))];
    }
}
