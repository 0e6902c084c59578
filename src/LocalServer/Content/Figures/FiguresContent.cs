using System.Text;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// Sets of figures that levels name by number: 0 deals as a usual game does, and those up to 4 are each kinder, for difficult boards and
/// for players who lost before. Those behind them are for hard levels: they are the kindest at first, and then large figures come for as
/// long as the try still lasts.
/// </summary>
sealed class FiguresContent : AreaContent
{
    /// <summary>Where the editor of levels finds the sets, at whatever date.</summary>
    public const string FixedPath = "/api/v4/zorvane/figure_sets";

    const int Kindest = 4, Trickiest = 5;

    /// <summary>The rows of sets, each named after the set that it begins with.</summary>
    public const int Row = 0, HardRow = Trickiest;

    /// <summary>The sets for hard levels, the trickiest first, and the banks that each deals before the large figures.</summary>
    static readonly (string Name, int Banks)[] tricky =
        [("Trickiest", 6), ("Very tricky", 7), ("Tricky", 8), ("A little tricky", 9)];

    /// <summary>What designers call the sets.</summary>
    static readonly string[] names =
        ["Usual", "A little kinder", "Kind", "Very kind", "Kindest", .. tricky.Select(static set => set.Name)];

    /// <summary>How often a figure comes in the usual set, and in the kindest.</summary>
    static readonly (string Figure, double Usual, double Kindest)[] weights =
    [
        ("seed", 6, 14), ("pair", 12, 18), ("stem", 13, 14), ("reed", 8, 5),
        ("cane", 2, 0), ("bend", 14, 18), ("bed", 11, 9), ("hook", 11, 8),
        ("sprig", 8, 5), ("step", 6, 2), ("corner", 3, 0), ("trowel", 2, 0), ("pot", 2, 0), ("blossom", 1, 0), ("slant", 5, 7),
        ("vine", 2, 0), ("crate", 1, 0), ("plot", 1, 0),
    ];

    /// <summary>So seldom that nobody waits for it.</summary>
    const double Hardly = 0.001;

    /// <summary>
    /// The same of the large figures that end a hard level. A bank that has to fit, as the one after a bought continue does, is made of any
    /// figures of its set, however seldom they come: for its sake there are kind ones, too.
    /// </summary>
    static readonly (string Figure, double Weight)[] large =
    [
        ("blossom", 6), ("plot", 3), ("crate", 1),
        .. from entry in weights where entry.Kindest > entry.Usual select (entry.Figure, Hardly),
    ];

    public static ContentFile Sets { get; } =
        new("figure_sets", static () => Pack(Ids.Select(static id => new JProperty($"{id}", SetOf(id)))));
    public static ContentFile Rows { get; } = new("figure_set_rows", static () => Pack(RowsOfSets));
    public static ContentFile SetNames { get; } =
        new("figure_set_names", static () => Pack(names.Select(static (name, id) => new JProperty($"{id}", name))));

    /// <summary>The sets that levels go through as they are lost, by the names of the rows.</summary>
    public static IEnumerable<JProperty> RowsOfSets =>
    [
        MakeRow(Row, Enumerable.Range(0, Kindest + 1)),
        MakeRow(HardRow, Enumerable.Range(Trickiest, tricky.Length).Append(Kindest)),   // in the end only the large figures stay away
    ];

    public override IEnumerable<ContentFile> Configs => [Sets];
    public override IEnumerable<ContentFile> Files => [Rows, SetNames];

    public static IEnumerable<int> Ids => Enumerable.Range(0, names.Length);

    public static JArray SetOf(int id) => id <= Kindest
        ? [MakeStage(0, Mix((double)id / Kindest))]
        : [MakeStage(0, Mix(kindness: 1)), MakeStage(tricky[id - Trickiest].Banks, large)];

    /// <param name="kindness">From 0, the usual figures, to 1, the kindest.</param>
    static IEnumerable<(string Figure, double Weight)> Mix(double kindness) =>
        weights.Select(entry => (entry.Figure, Math.Round(double.Lerp(entry.Usual, entry.Kindest, kindness), 2)));

    static JProperty MakeRow(int id, IEnumerable<int> sets) => new($"{id}", new JObject { ["figure_sets"] = new JArray(sets) });

    static byte[] Pack(params IEnumerable<JProperty> members) => Encoding.UTF8.GetBytes(new JObject(members).ToString());

    /// <param name="from">The first bank that is dealt so, counted from 0.</param>
    static JObject MakeStage(int from, IEnumerable<(string Figure, double Weight)> figures) => new()
    {
        ["from"] = from,
        ["set"] = new JObject
        {
            ["figures_frequency"] = new JObject(
                figures.Where(static entry => entry.Weight > 0).Select(static entry => new JProperty(entry.Figure, entry.Weight))),
        },
    };
}
