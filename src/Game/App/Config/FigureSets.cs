using System.Runtime.Serialization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Zorvane.Engine;
using Zorvane.Scripts.Game;
using Zorvane.Scripts.Helpers;

namespace Zorvane.Scripts.Configs;

/// <summary>A figure that may be dealt, with its weight.</summary>
public interface IFigure
{
    string Name { get; }
    string? Value { get; }
    float Frequency { get; }
}

/// <summary>The figures of a game from some bank on.</summary>
[JsonConverter(typeof(FiguresSetConverter))]
public interface IFiguresSet
{
    IFigure[] Figures { get; }
}

public sealed class FiguresSetConverter : SubtypeConverter<IFiguresSet>
{
    protected override Type? Choose(JObject json) => json.ContainsKey("figures_frequency") ? typeof(FigureSetOptimized) : null;
}

/// <summary>Names figures and their weights; the shapes are looked up by name.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class FigureSetOptimized : IFiguresSet
{
    public readonly record struct Figure(string Name, float Frequency) : IFigure
    {
        public string? Value => ZorvaneConfig.FiguresShapeMap.GetFigureShape(Name);
    }

    [JsonProperty("figures_frequency")] readonly Dictionary<string, float> figuresFrequency = [];
    IFigure[]? figures;

    public IFigure[] Figures => figures ??= [.. figuresFrequency.Select(static entry => (IFigure)new Figure(entry.Key, entry.Value))];
}

/// <summary>The shape of each figure by its name.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class FiguresShapeMap
{
    [JsonProperty("figures_shapes")] readonly Dictionary<string, string> figuresShapes = [];

    public string? GetFigureShape(string figureName) => figuresShapes.GetValueOrDefault(figureName);

    /// <summary>The first name with exactly this shape.</summary>
    public string? GetFigureName(string figureValue) => figuresShapes.FirstOrDefault(entry => entry.Value == figureValue).Key;

    /// <summary>A figure that cannot be drawn would keep every game from starting.</summary>
    [OnDeserialized]
    void DropBrokenShapes(StreamingContext context)
    {
        foreach (var (name, shape) in figuresShapes)
        {
            if (FigureItemExtension.IsShape(shape)) continue;
            ZorvaneLogger.LogError($"The figure \"{name}\" has no usable shape and is left out", ZorvaneLogger.Context.Config);
            figuresShapes.Remove(name);
        }
    }
}
