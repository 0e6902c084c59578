using System.Text;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// The numbered figure sets that levels refer to. Set 0 is the standard mix. Sets 1 to 4 are increasingly easy, for
/// difficult boards and for players who have lost before. The sets after that are for hard levels: they start with the
/// easiest mix, and switch to large figures after a number of banks.
/// </summary>
sealed class FiguresContent : AreaContent
{
    /// <summary>The fixed path at which the level editor finds the sets.</summary>
    public const string FixedPath = "/api/v4/zorvane/figure_sets";

    // The ids of the two sequences of sets, for normal and for hard levels. The id of a sequence is that of its first
    // set.
    public const int NormalSequence = 0;
    public const int HardSequence = 5;

    /// <param name="Name">The name in the level editor.</param>
    /// <param name="Kindness">How easy the mix of figures is, from 0 (standard) to 1 (easiest).</param>
    /// <param name="LargeFiguresFrom">The index of the first bank with large figures, or null if there is none.</param>
    sealed record FigureSet(string Name, double Kindness, int? LargeFiguresFrom = null);

    /// <summary>All sets. Their position is their id, which levels refer to.</summary>
    static readonly FigureSet[] sets =
    [
        new("Normal", Kindness: 0),
        new("Slightly easier", Kindness: 0.25),
        new("Easy", Kindness: 0.5),
        new("Very easy", Kindness: 0.75),
        new("Easiest", Kindness: 1),
        new("Trickiest", Kindness: 1, LargeFiguresFrom: 6),
        new("Very tricky", Kindness: 1, LargeFiguresFrom: 7),
        new("Tricky", Kindness: 1, LargeFiguresFrom: 8),
        new("A little tricky", Kindness: 1, LargeFiguresFrom: 9),
    ];

    /// <summary>The weight of each figure in the standard set and in the easiest one.</summary>
    static readonly (string Figure, double Standard, double Easiest)[] weights =
    [
        ("seed", 6, 14), ("pair", 12, 18), ("stem", 13, 14), ("reed", 8, 5),
        ("cane", 2, 0), ("bend", 14, 18), ("bed", 11, 9), ("hook", 11, 8),
        ("sprig", 8, 5), ("step", 6, 2), ("corner", 3, 0), ("trowel", 2, 0),
        ("pot", 2, 0), ("blossom", 1, 0), ("slant", 5, 7), ("vine", 2, 0),
        ("crate", 1, 0), ("plot", 1, 0),
    ];

    /// <summary>A weight so small that ordinary banks practically never contain the figure.</summary>
    const double NegligibleWeight = 0.001;

    /// <summary>
    /// The figures for the last part of a hard level: large ones, and easy ones with a negligible weight. Banks that
    /// are guaranteed to fit, such as the one after a play-on, ignore the weights, so they can contain the easy
    /// figures.
    /// </summary>
    static readonly (string Figure, double Weight)[] largeFigures =
    [
        ("blossom", 6), ("plot", 3), ("crate", 1),
        .. from entry in weights where entry.Easiest > entry.Standard select (entry.Figure, NegligibleWeight),
    ];

    public static ContentFile SetsFile { get; } =
        new("figure_sets", static () => ToBytes(Ids.Select(static id => new JProperty($"{id}", SetOf(id)))));

    public static ContentFile SequencesFile { get; } = new("figure_set_sequences", static () => ToBytes(Sequences));

    public static ContentFile NamesFile { get; } = new(
        "figure_set_names",
        static () => ToBytes(sets.Select(static (set, id) => new JProperty($"{id}", set.Name))));

    /// <summary>The sequences of sets that a level steps through as the player keeps losing, by sequence id.</summary>
    public static IEnumerable<JProperty> Sequences =>
    [
        MakeSequence(NormalSequence, 0, 1, 2, 3, 4),
        // Ends with the easiest set, which has no large figures.
        MakeSequence(HardSequence, 5, 6, 7, 8, 4),
    ];

    public override IEnumerable<ContentFile> Configs => [SetsFile];
    public override IEnumerable<ContentFile> Files => [SequencesFile, NamesFile];

    public static IEnumerable<int> Ids => Enumerable.Range(0, sets.Length);

    /// <summary>Returns a set in the game's format, as a list of stages.</summary>
    public static JArray SetOf(int id)
    {
        var set = sets[id];
        var stages = new JArray(MakeStage(from: 0, Mix(set.Kindness)));
        if (set.LargeFiguresFrom is { } bank) stages.Add(MakeStage(from: bank, largeFigures));
        return stages;
    }

    /// <summary>Returns the figures with weights between those of the standard set and of the easiest one.</summary>
    static IEnumerable<(string Figure, double Weight)> Mix(double kindness) =>
        weights.Select(entry => (entry.Figure, Math.Round(double.Lerp(entry.Standard, entry.Easiest, kindness), 2)));

    static JProperty MakeSequence(int id, params int[] setIds) =>
        new($"{id}", new JObject { ["figure_sets"] = new JArray(setIds) });

    static byte[] ToBytes(IEnumerable<JProperty> members) => Encoding.UTF8.GetBytes(new JObject(members).ToString());

    /// <summary>Creates the part of a set that applies from a certain bank of the game on.</summary>
    /// <param name="from">The index of that bank.</param>
    static JObject MakeStage(int from, IEnumerable<(string Figure, double Weight)> figures)
    {
        var frequencies =
            from entry in figures
            where entry.Weight > 0
            select new JProperty(entry.Figure, entry.Weight);
        return new()
        {
            ["from"] = from,
            ["set"] = new JObject { ["figures_frequency"] = new JObject(frequencies) },
        };
    }
}
