using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Configs;

/// <summary>The shape of each figure by its name.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class FiguresShapeMap
{
    [JsonProperty("figures_shapes")] readonly Dictionary<string, string> figuresShapes = [];

    public string? GetFigureShape(string figureName) => figuresShapes.GetValueOrDefault(figureName);

    /// <summary>The first name with exactly this shape.</summary>
    public string? GetFigureName(string figureValue) => figuresShapes.FirstOrDefault(entry => entry.Value == figureValue).Key;

    /// <summary>Takes over the names that this map does not have.</summary>
    public void AddMissing(FiguresShapeMap? other)
    {
        foreach (var (name, shape) in other?.figuresShapes ?? []) figuresShapes.TryAdd(name, shape);
    }

    /// <summary>A figure that cannot be drawn would keep every game from starting.</summary>
    [OnDeserialized]
    void OnDeserialized(StreamingContext context)
    {
        foreach (var (name, shape) in figuresShapes)
        {
            if (FigureItemExtension.IsShape(shape)) continue;
            ZorvaneLogger.LogError($"The figure \"{name}\" has no usable shape and is left out", ZorvaneLogger.Context.Config);
            figuresShapes.Remove(name);
        }
    }
}
