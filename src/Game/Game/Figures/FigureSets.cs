using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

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

    [JsonProperty("figures_frequency", NullValueHandling = NullValueHandling.Ignore)] readonly Dictionary<string, float> figuresFrequency = [];
    IFigure[]? figures;

    public IFigure[] Figures => figures ??= [.. figuresFrequency.Select(static entry => (IFigure)new Figure(entry.Key, entry.Value))];
}
