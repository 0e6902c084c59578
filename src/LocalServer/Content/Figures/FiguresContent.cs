using System.Text;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>Sets of figures that levels name: "ease_0" deals as a usual game does, each further one is kinder to who lost before.</summary>
sealed class FiguresContent : AreaContent
{
    const int Steps = 5;

    /// <summary>How often a figure comes in the usual set, and in the kindest.</summary>
    static readonly (string Figure, double Usual, double Kindest)[] weights =
    [
        ("seed", 6, 14), ("pair", 12, 18), ("stem", 13, 14), ("reed", 8, 5), ("cane", 2, 0), ("bend", 14, 18), ("bed", 11, 9),
        ("hook", 11, 8), ("sprig", 8, 5), ("step", 6, 2), ("corner", 3, 0), ("trowel", 2, 0), ("pot", 2, 0), ("blossom", 1, 0),
        ("slant", 5, 7), ("vine", 2, 0), ("crate", 1, 0), ("plot", 1, 0),
    ];

    /// <summary>The names of the sets, from the usual to the kindest one.</summary>
    public static IEnumerable<string> Names => Enumerable.Range(0, Steps).Select(static step => $"ease_{step}");

    public static JArray SetOf(int step) => MakeSet(step / (Steps - 1.0));

    public override IEnumerable<ContentFile> Configs => [new("figure_sets", MakeSets)];

    static byte[] MakeSets() => Encoding.UTF8.GetBytes(
        new JObject(Names.Select(static (name, step) => new JProperty(name, SetOf(step)))).ToString());

    static JArray MakeSet(double ease) => [new JObject
    {
        ["from"] = 0,
        ["set"] = new JObject
        {
            ["figures_frequency"] = new JObject(weights
                .Select(entry => new JProperty(entry.Figure, Math.Round(double.Lerp(entry.Usual, entry.Kindest, ease), 2)))
                .Where(static entry => (double)entry.Value > 0)),
        },
    }];
}
