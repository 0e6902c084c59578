using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.Configs;

/// <summary>A figure that may be dealt, with its weight.</summary>
public interface IFigure
{
    string Name { get; }
    string Value { get; }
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
    public sealed record Figure(string Name, string Value, float Frequency) : IFigure;

    [JsonProperty("figures_frequency", NullValueHandling = NullValueHandling.Ignore)]
    readonly Dictionary<string, float> figuresFrequency = [];
    IFigure[]? figures;

    /// <summary>Those that have a shape.</summary>
    public IFigure[] Figures => figures ??=
    [
        .. from entry in figuresFrequency
           let shape = ZorvaneConfig.FindFigureShape(entry.Key)
           where shape is not null
           select new Figure(entry.Key, shape, entry.Value),
    ];
}
