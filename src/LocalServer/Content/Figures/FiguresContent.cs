using System.Text;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// Sets of figures that levels name by number: 0 deals as a usual game does, each further one is kinder to who lost before.
/// </summary>
sealed class FiguresContent : AreaContent
{
    /// <summary>Where the editor of levels finds the sets, at whatever date.</summary>
    public const string FixedPath = "/api/v4/zorvane/figure_sets";

    /// <summary>The one row of sets, which goes through all of them.</summary>
    public const int Row = 0;

    /// <summary>What designers call the sets, from the usual to the kindest one.</summary>
    static readonly string[] names = ["Usual", "A little kinder", "Kind", "Very kind", "Kindest"];

    /// <summary>How often a figure comes in the usual set, and in the kindest.</summary>
    static readonly (string Figure, double Usual, double Kindest)[] weights =
    [
        ("seed", 6, 14), ("pair", 12, 18), ("stem", 13, 14), ("reed", 8, 5), ("cane", 2, 0), ("bend", 14, 18), ("bed", 11, 9),
        ("hook", 11, 8), ("sprig", 8, 5), ("step", 6, 2), ("corner", 3, 0), ("trowel", 2, 0), ("pot", 2, 0), ("blossom", 1, 0),
        ("slant", 5, 7), ("vine", 2, 0), ("crate", 1, 0), ("plot", 1, 0),
    ];

    public static ContentFile Sets { get; } =
        new("figure_sets", static () => Pack(Ids.Select(static id => new JProperty($"{id}", SetOf(id)))));
    public static ContentFile Rows { get; } = new("figure_set_rows", static () => Pack(RowsOfSets));
    public static ContentFile SetNames { get; } =
        new("figure_set_names", static () => Pack(names.Select(static (name, id) => new JProperty($"{id}", name))));

    /// <summary>The sets that levels go through as they are lost, by the names of the rows.</summary>
    public static JProperty RowsOfSets => new($"{Row}", new JObject { ["figure_sets"] = new JArray(Ids) });

    public override IEnumerable<ContentFile> Configs => [Sets];
    public override IEnumerable<ContentFile> Files => [Rows, SetNames];

    public static IEnumerable<int> Ids => Enumerable.Range(0, names.Length);

    public static JArray SetOf(int id) => MakeSet(id / (names.Length - 1.0));

    static byte[] Pack(params IEnumerable<JProperty> members) => Encoding.UTF8.GetBytes(new JObject(members).ToString());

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
