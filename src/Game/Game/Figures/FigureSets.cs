using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.Configs;

/// <summary>A figure that can be dealt. Figures with a higher frequency are usually picked more often.</summary>
public interface IFigure
{
    string Name { get; }
    string Value { get; }
    float Frequency { get; }
}

/// <summary>
/// The figures that a game can deal. A game may switch to another set after a certain number of banks.
/// </summary>
[JsonConverter(typeof(FiguresSetConverter))]
public interface IFiguresSet
{
    IFigure[] Figures { get; }
}

public sealed class FiguresSetConverter : SubtypeConverter<IFiguresSet>
{
    protected override Type? Choose(JObject json) =>
        json.ContainsKey("figures_frequency") ? typeof(FigureSetOptimized) : null;
}

/// <summary>A figure set configured as a list of names and frequencies. The shapes are looked up by name.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class FigureSetOptimized : IFiguresSet
{
    public sealed record Figure(string Name, string Value, float Frequency) : IFigure;

    [JsonProperty("figures_frequency", NullValueHandling = NullValueHandling.Ignore)]
    readonly Dictionary<string, float> figuresFrequency = [];
    IFigure[]? figures;

    /// <summary>The configured figures, except for those whose shape is unknown.</summary>
    public IFigure[] Figures => figures ??=
    [
        .. from entry in figuresFrequency
           let shape = ZorvaneConfig.FindFigureShape(entry.Key)
           where shape is not null
           select new Figure(entry.Key, shape, entry.Value),
    ];
}
