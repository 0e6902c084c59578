namespace Zorvane.Scripts.Helpers;

public enum LayoutConfigType { PlayOn, Regions }

/// <summary>
/// Provides named patterns of cells, such as a row. Embedded files define them as offsets from a given cell.
/// </summary>
public sealed class LayoutConfigProvider
{
    public const string Row = "row";
    public const string Column = "column";
    public const string Box = "box";

    static readonly Dictionary<LayoutConfigType, string> configPath = new()
    {
        [LayoutConfigType.PlayOn] = "PlayOnLayoutConfig",
        [LayoutConfigType.Regions] = "RegionsLayoutConfig",
    };

    static readonly Dictionary<LayoutConfigType, Dictionary<string, Coord[]>> cache = [];

    public static bool Has(string layoutKey, LayoutConfigType type) => Read(type).ContainsKey(layoutKey);

    public IReadOnlyDictionary<string, Coord[]> GetConfigByType(LayoutConfigType type) => Read(type);

    /// <summary>
    /// Returns the cells of a pattern that are within the board's bounds, or none if the pattern is unknown.
    /// </summary>
    public IEnumerable<Coord> GetCollectCoords(
        Coord position, BoardBounds bounds, string layoutKey, LayoutConfigType type)
    {
        if (!GetConfigByType(type).TryGetValue(layoutKey, out var offsets))
        {
            ZorvaneLogger.LogError(
                $"Layout \"{layoutKey}\" not found in {configPath[type]}", ZorvaneLogger.Context.Game);
            return [];
        }

        return offsets
            .Select(offset => position + offset)
            .Where(at => at.X >= 0 && at.Y >= 0 && at.X < bounds.Size.X && at.Y < bounds.Size.Y);
    }

    static Dictionary<string, Coord[]> Read(LayoutConfigType type)
    {
        if (cache.TryGetValue(type, out var cached)) return cached;

        var json = Resources.Text(configPath[type]) ?? "{}";
        var layouts = JSON.Deserialize<Dictionary<string, Coord[]>>(json)!;
        cache.Add(type, layouts);
        return layouts;
    }
}
