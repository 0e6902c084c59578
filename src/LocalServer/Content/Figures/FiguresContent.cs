using System.Text;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// Sets of figures that levels name by number: 0 deals as a usual game does, and those up to 4 are each kinder to who lost before. Hard levels
/// begin with the trickier ones behind them.
/// </summary>
sealed class FiguresContent : AreaContent
{
    /// <summary>Where the editor of levels finds the sets, at whatever date.</summary>
    public const string FixedPath = "/api/v4/zorvane/figure_sets";

    const int Kindest = 4, VeryTricky = 5, Tricky = 6;

    /// <summary>The rows of sets, each named after the set that it begins with.</summary>
    public const int Row = 0, HardRow = VeryTricky;

    /// <summary>What designers call the sets.</summary>
    static readonly string[] names = ["Usual", "A little kinder", "Kind", "Very kind", "Kindest", "Very tricky", "Tricky"];

    /// <summary>How often a figure comes in the trickiest set, in the usual one, and in the kindest.</summary>
    static readonly (string Figure, double Trickiest, double Usual, double Kindest)[] weights =
    [
        ("seed", 3, 6, 14), ("pair", 2, 12, 18), ("stem", 3, 13, 14), ("reed", 0, 8, 5), ("cane", 0, 2, 0), ("bend", 0, 14, 18),
        ("bed", 1, 11, 9), ("hook", 2, 11, 8), ("sprig", 6, 8, 5), ("step", 12, 6, 2), ("corner", 8, 3, 0), ("trowel", 16, 2, 0),
        ("pot", 4, 2, 0), ("blossom", 6, 1, 0), ("slant", 0, 5, 7), ("vine", 18, 2, 0), ("crate", 3, 1, 0), ("plot", 5, 1, 0),
    ];

    public static ContentFile Sets { get; } =
        new("figure_sets", static () => Pack(Ids.Select(static id => new JProperty($"{id}", SetOf(id)))));
    public static ContentFile Rows { get; } = new("figure_set_rows", static () => Pack(RowsOfSets));
    public static ContentFile SetNames { get; } =
        new("figure_set_names", static () => Pack(names.Select(static (name, id) => new JProperty($"{id}", name))));

    /// <summary>The sets that levels go through as they are lost, by the names of the rows.</summary>
    public static IEnumerable<JProperty> RowsOfSets
    {
        get
        {
            var usual = Enumerable.Range(0, Kindest + 1);
            return [MakeRow(Row, usual), MakeRow(HardRow, [VeryTricky, Tricky, .. usual])];
        }
    }

    public override IEnumerable<ContentFile> Configs => [Sets];
    public override IEnumerable<ContentFile> Files => [Rows, SetNames];

    public static IEnumerable<int> Ids => Enumerable.Range(0, names.Length);

    public static JArray SetOf(int id) => id switch
    {
        VeryTricky => MakeSet(1, static entry => entry.Trickiest),
        Tricky => MakeSet(0.5, static entry => entry.Trickiest),
        _ => MakeSet((double)id / Kindest, static entry => entry.Kindest),
    };

    static JProperty MakeRow(int id, IEnumerable<int> sets) => new($"{id}", new JObject { ["figure_sets"] = new JArray(sets) });

    static byte[] Pack(params IEnumerable<JProperty> members) => Encoding.UTF8.GetBytes(new JObject(members).ToString());

    /// <param name="share">How far the set lies on the way from the usual one to the last one on its side.</param>
    static JArray MakeSet(double share, Func<(string Figure, double Trickiest, double Usual, double Kindest), double> last) => [new JObject
    {
        ["from"] = 0,
        ["set"] = new JObject
        {
            ["figures_frequency"] = new JObject(weights
                .Select(entry => new JProperty(entry.Figure, Math.Round(double.Lerp(entry.Usual, last(entry), share), 2)))
                .Where(static entry => (double)entry.Value > 0)),
        },
    }];
}
