using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Configs;

/// <summary>Maps the names of figures to their shapes.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class FiguresShapeMap
{
    [JsonProperty("figures_shapes")] readonly Dictionary<string, string> figuresShapes = [];

    public string? GetFigureShape(string figureName) => figuresShapes.GetValueOrDefault(figureName);

    /// <summary>Returns the first name with exactly this shape, or null.</summary>
    public string? GetFigureName(string figureValue) => figuresShapes.FirstOrDefault(entry => entry.Value == figureValue).Key;

    /// <summary>Adds the entries of another map whose names do not exist in this one.</summary>
    public void AddMissing(FiguresShapeMap? other)
    {
        foreach (var (name, shape) in other?.figuresShapes ?? []) figuresShapes.TryAdd(name, shape);
    }

    /// <summary>Removes figures without a valid shape, because they would prevent every game from starting.</summary>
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
