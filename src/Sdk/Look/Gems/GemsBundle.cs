/*
 * Turns the gem data of a bundle into a GemsConfig by resolving names against the bundle's own
 * Shapes and Colours. Build reads the data and MakeConfig does the lookups, taking the templates,
 * and any single shape without a name, from the shipped config.
 */
using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>The gems in an asset bundle: named shapes and colours, and the ones that each month uses.</summary>
public sealed record GemsBundle
{
    public sealed record Stone(string Shape, string Colour);

    public Dictionary<string, GemShapeConfig> Shapes { get; init; } = [];
    public Dictionary<string, GemColourConfig> Colours { get; init; } = [];
    public string? InGame { get; init; }
    public string? SmallGem { get; init; }
    public string? MediumGem { get; init; }
    public string? LargeGem { get; init; }
    public Stone?[] MonthGems { get; init; } = [];
    public Stone?[] InGameCustomGems { get; init; } = [];

    public static GemsConfigAssetsHolder Build(JObject data, Bundle bundle) =>
        new() { gemsConfig = BundleData.Read<GemsBundle>(data, bundle).MakeConfig() };

    /// <summary>
    /// The month arrays have no such fallback: an empty MonthGems gives an empty array, not the
    /// shipped gems. Positions are kept, so a null entry still takes up its place.
    /// </summary>
    public GemsConfig MakeConfig()
    {
        var shipped = ZorvaneDailyChallengeGemsHolder.GetGemsConfig();
        return new()
        {
            gemBaseTemplate = shipped.gemBaseTemplate,
            gemSocketBaseTemplate = shipped.gemSocketBaseTemplate,
            inGame = FindShape(InGame) ?? shipped.inGame,
            smallGem = FindShape(SmallGem) ?? shipped.smallGem,
            mediumGem = FindShape(MediumGem) ?? shipped.mediumGem,
            largeGem = FindShape(LargeGem) ?? shipped.largeGem,
            monthGems = Array.ConvertAll(MonthGems, FindGem),
            inGameCustomGems = Array.ConvertAll(InGameCustomGems, FindGem),
        };
    }

    /// <summary>
    /// Only a null name leads to the shipped shape; a name that is missing from Shapes throws a
    /// KeyNotFoundException.
    /// </summary>
    GemShapeConfig? FindShape(string? name) => name is null ? null : Shapes[name];

    /// <summary>
    /// A null stone gives a default GemConfig, while an unknown shape or colour name throws.
    /// </summary>
    GemsConfig.GemConfig FindGem(Stone? stone) =>
        stone is null ? default : new(Shapes[stone.Shape], Colours[stone.Colour]);
}
