/*
 * Builds a gems config from a bundle's JSON, filling gaps with the shipped config. The constructor
 * parses the document and converts its named shapes and colours into lookup tables; Read then
 * resolves the names that the gems use against these tables. Registration wraps both steps in a
 * builder, so a new reader serves each bundle.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>Reads the gems of a bundle: named shapes and colours, and which of them each month has. Other gems are as shipped.</summary>
sealed class GemsConfigReader
{
    /// <summary>
    /// Both values are keys into the document's maps, not pictures or colour codes themselves.
    /// </summary>
    sealed record Stone(string Shape, string Colour);

    /// <summary>Shapes and colours are maps from a layer's name, to a picture of the bundle or to "#RRGGBB".</summary>
    sealed record Document
    {
        public Dictionary<string, Dictionary<string, string>> Shapes { get; init; } = [];
        public Dictionary<string, Dictionary<string, string>> Colours { get; init; } = [];
        public string? InGame { get; init; }
        public string? SmallGem { get; init; }
        public string? MediumGem { get; init; }
        public string? LargeGem { get; init; }
        public Stone?[] MonthGems { get; init; } = [];
        public Stone?[] InGameCustomGems { get; init; } = [];
    }

    readonly Document document;
    readonly Dictionary<string, GemShapeConfig> shapes;
    readonly Dictionary<string, GemColourConfig> colours;

    /// <summary>
    /// The document must be parsed first, as both tables come from it. Every entry is converted
    /// here, so a malformed colour fails the whole bundle even if no gem uses it.
    /// </summary>
    GemsConfigReader(JObject data, Bundle bundle)
    {
        document = data.ToObject<Document>()!;
        shapes = document.Shapes.ToDictionary(static entry => entry.Key, entry => ReadShape(entry.Value, bundle));
        colours = document.Colours.ToDictionary(static entry => entry.Key, static entry => ReadColour(entry.Value));
    }

    /// <summary>
    /// The kind is named after the holder type, so renaming that type also changes the name that
    /// bundle data must use.
    /// </summary>
    public static void Register() => Bundle.Register(nameof(GemsConfigAssetsHolder),
        static (data, bundle) => new GemsConfigAssetsHolder { gemsConfig = new GemsConfigReader(data, bundle).Read() });

    /// <summary>
    /// The two base templates are taken from the shipped config, and the four single shapes fall
    /// back to it. The gem arrays don't: if left out, they are empty.
    /// </summary>
    GemsConfig Read()
    {
        var shipped = ZorvaneDailyChallengeGemsHolder.GetGemsConfig();
        return new()
        {
            gemBaseTemplate = shipped.gemBaseTemplate,
            gemSocketBaseTemplate = shipped.gemSocketBaseTemplate,
            inGame = ShapeOf(document.InGame) ?? shipped.inGame,
            smallGem = ShapeOf(document.SmallGem) ?? shipped.smallGem,
            mediumGem = ShapeOf(document.MediumGem) ?? shipped.mediumGem,
            largeGem = ShapeOf(document.LargeGem) ?? shipped.largeGem,
            monthGems = Array.ConvertAll(document.MonthGems, Find),
            inGameCustomGems = Array.ConvertAll(document.InGameCustomGems, Find),
        };
    }

    /// <summary>
    /// Null means "not specified" and triggers the fallback, whereas a name missing from the table
    /// throws.
    /// </summary>
    GemShapeConfig? ShapeOf(string? name) => name is null ? null : shapes[name];
    /// <summary>
    /// A null entry keeps its place in the array as a default value, so later gems don't shift to
    /// another position.
    /// </summary>
    GemsConfig.GemConfig Find(Stone? stone) => stone is null ? default : new(shapes[stone.Shape], colours[stone.Colour]);

    /// <summary>
    /// Only the base layer is required; other layers missing from the map become null.
    /// </summary>
    static GemShapeConfig ReadShape(Dictionary<string, string> layers, Bundle bundle)
    {
        return new()
        {
            baseLayer = Layer("baseLayer") ?? throw new InvalidDataException("A gem's shape has no \"baseLayer\""),
            shadowLayer = Layer("shadowLayer"),
            highlightLayer = Layer("highlightLayer"),
            specularLayer = Layer("specularLayer"),
            dropShadow = Layer("dropShadow"),
            effect = Layer("effect"),
            highlightGlow = Layer("highlightGlow"),
            socket = Layer("socket"),
            inGameShadow = Layer("inGameShadow"),
        };

        Sprite? Layer(string name) => layers.TryGetValue(name, out var picture) ? bundle.Sprite(picture) : null;
    }

    static GemColourConfig ReadColour(Dictionary<string, string> layers)
    {
        return new()
        {
            baseLayer = Layer("baseLayer"),
            shadowLayer = Layer("shadowLayer"),
            highlightLayer = Layer("highlightLayer"),
            specularLayer = Layer("specularLayer"),
        };

        // For example, "#FF8000" loses its "#", which the hex parser would reject, and is parsed
        // as 0xFF8000. A missing layer gets a default ColourConfig.
        GemColourConfig.ColourConfig Layer(string name) => layers.TryGetValue(name, out var colour)
            ? new(Look.Hex(uint.Parse(colour.TrimStart('#'), NumberStyles.HexNumber, CultureInfo.InvariantCulture)))
            : new();
    }
}
