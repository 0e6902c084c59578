using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Configs;

/// <summary>Maps figure names to shapes.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class FiguresShapeMap
{
    [JsonProperty("figures_shapes")] readonly Dictionary<string, string> figuresShapes = [];

    public string? GetFigureShape(string figureName) => figuresShapes.GetValueOrDefault(figureName);

    /// <summary>Returns the name of the first figure with exactly this shape, or null if there is none.</summary>
    public string? GetFigureName(string figureValue) =>
        figuresShapes.FirstOrDefault(entry => entry.Value == figureValue).Key;

    /// <summary>Adds the figures of another map. If a name exists in both maps, its current shape is kept.</summary>
    public void AddMissing(FiguresShapeMap? other)
    {
        foreach (var (name, shape) in other?.figuresShapes ?? []) figuresShapes.TryAdd(name, shape);
    }

    /// <summary>Removes figures with an invalid shape, which could make a game unplayable.</summary>
    [OnDeserialized]
    void OnDeserialized(StreamingContext context)
    {
        foreach (var (name, shape) in figuresShapes)
        {
            if (FigureItemExtension.IsValidShape(shape)) continue;

            ZorvaneLogger.LogError($"Skipped figure \"{name}\": invalid shape", ZorvaneLogger.Context.Config);
            figuresShapes.Remove(name);
        }
    }
}
