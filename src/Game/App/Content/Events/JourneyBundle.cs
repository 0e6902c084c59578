/*
 * Turns the JSON data of four kinds of bundle into the config assets that the journey screens
 * read. Register ties a builder to the name of each kind. A builder reads the data into a record
 * through BundleData.Read, then converts the record's parts with the Build overloads, chosen by
 * the type of the part. These overloads pass null through, so a part left out of the data ends up
 * as a null field in the config, and the code that reads the config decides what to use instead.
 */
using Newtonsoft.Json.Linq;
using ImageParallax = Zorvane.BundleObject.ImageParallax;

namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>
/// Registers the builders that create a journey's assets from its bundles. Most parts of a bundle are optional.
/// </summary>
static class JourneyBundle
{
    internal sealed record Journey
    {
        /// <summary>
        /// Without gems the resulting config reports itself as invalid, although the other parts
        /// are still built.
        /// </summary>
        public GemsBundle? Gems { get; init; }
        public Scenery? Background { get; init; }
        public ProgressionEventMapConfig? Colors { get; init; }
        public TemplatePart? First { get; init; }
        public TemplatePart? Last { get; init; }
        /// <summary>
        /// Empty rather than null when left out, so the conversion needs no check and
        /// GetElementTemplate returns null for the levels in between.
        /// </summary>
        public TemplatePart[] Middle { get; init; } = [];
        public Celebration? Congrats { get; init; }
        public ProgressLineArt? ProgressLine { get; init; }
        /// <summary>
        /// This and the next two are decorations placed in a popup, unlike the parts of the same
        /// names in Popups, which are the content of whole popups.
        /// </summary>
        public TemplatePart? Begin { get; init; }
        public TemplatePart? NotLongLeft { get; init; }
        public TemplatePart? End { get; init; }
    }

    /// <summary>
    /// The background of a journey's games: a vertical gradient with optional images at the top and bottom.
    /// </summary>
    internal sealed record Scenery(Color Light, Color LightBelow, Sprite? Above, Sprite? Below);

    /// <summary>
    /// The texture of the map's path, and the sprites of the companion that flies along it. The wing sprite must point
    /// to the right.
    /// </summary>
    internal sealed record ProgressLineArt(Sprite Ground, Sprite Body, Sprite Wing);

    /// <summary>The decoration at the end of the map: a garland and coloured sparks.</summary>
    internal sealed record Celebration(Sprite Garland, Color Sparks);

    /// <summary>
    /// The order of Items matters, because level rewards refer to medallions by position: the value
    /// "2" picks the third item. Shapes follows the same order.
    /// </summary>
    internal sealed record Awards(TemplatePart[] Items, Sprite[]? Shapes, TemplatePart? Chest);

    /// <summary>The content of the journey's own popups. The default popups replace missing ones.</summary>
    sealed record Popups(TemplatePart? Begin, TemplatePart? NotLongLeft, TemplatePart? End);

    sealed record Theme(TemplatePart Widget);

    public static void Register()
    {
        Bundle.Register("journey", BuildJourney);
        Bundle.Register("journey_awards", BuildAwards);
        Bundle.Register("journey_popups", BuildPopups);
        Bundle.Register("journey_theme", BuildTheme);
    }

    static ProgressionEventsConfig BuildJourney(JObject data, Bundle bundle)
    {
        var journey = BundleData.Read<Journey>(data, bundle);
        // The order of Middle is kept, and GetElementTemplate picks by level index modulo its
        // length. With three middle parts, level index 1 gets the second one, and the first one
        // appears at index 3, since index 0 uses First. The field mapProgressElements stays unset
        // here, so LineController can only return the line built from ProgressLine.
        return new()
        {
            gemsConfig = journey.Gems?.MakeConfig(),
            gameThemedBackground = Build(journey.Background),
            mapConfig = journey.Colors,
            firstElement = Build(journey.First),
            lastElement = Build(journey.Last),
            mapElements = Array.ConvertAll(journey.Middle, Build),
            congratsElement = Build(journey.Congrats),
            progressLineElement = BuildProgressLine(journey.ProgressLine),
            surfacingPopupDecoration = Build(journey.Begin),
            surfacingPopupNotLongLeftDecoration = Build(journey.NotLongLeft),
            surfacingPopupEndDecoration = Build(journey.End),
        };
    }

    /// <summary>
    /// The companion is built first because the line's controller takes it as an argument.
    /// </summary>
    static MapProgressElementsController? BuildProgressLine(ProgressLineArt? art)
    {
        if (art is null) return null;

        var companion = MapCompanion.Build(art.Body, art.Wing);
        return MapProgressElementsController.Build(art.Ground, companion);
    }

    static ProgressionEventAwardsConfig BuildAwards(JObject data, Bundle bundle)
    {
        var awards = BundleData.Read<Awards>(data, bundle);
        // Missing shapes become an empty array, for which the lookup by award index returns null.
        // The chest is wrapped only if the bundle has one; otherwise coin rewards get no template.
        return new()
        {
            awards = Array.ConvertAll(awards.Items, static item => ProgressionEventAward.BuildMedallion(Build(item)!)),
            awardLevelNodeShapes = awards.Shapes ?? [],
            chestAward = Build(awards.Chest) is { } chest ? ProgressionEventAward.BuildChest(chest) : null,
        };
    }

    static ProgressionEventPopupsConfig BuildPopups(JObject data, Bundle bundle)
    {
        var popups = BundleData.Read<Popups>(data, bundle);
        return new()
        {
            PopupProgressionEventsSurfacing = Build<PopupProgressionEventsSurfacing>(popups.Begin),
            PopupProgressionEventsNotLongLeft = Build<PopupProgressionEventsNotLongLeft>(popups.NotLongLeft),
            PopupProgressionEventsEnd = Build<PopupProgressionEventsEnd>(popups.End),
        };
    }

    static ProgressionEventUiThemeConfig BuildTheme(JObject data, Bundle bundle)
    {
        var theme = BundleData.Read<Theme>(data, bundle);
        return new() { WidgetTheme = Build(theme.Widget) };
    }

    static SceneObject? Build(Scenery? scenery)
    {
        if (scenery is null) return null;

        // The gradient fills the whole box, while the two images are independent of each other and
        // are pinned to opposite edges.
        var ground = Look.Box("Scenery").Fill().With(Look.GradientBackground(scenery.Light, scenery.LightBelow));
        if (scenery.Above is { } above) ground.With(Look.Backdrop(above, "Above").Pin(Align.Top));
        if (scenery.Below is { } below) ground.With(Look.Backdrop(below, "Below").Pin(Align.Bottom));
        return ground;
    }

    static SceneObject? Build(Celebration? celebration)
    {
        if (celebration is null) return null;

        // The box only carries values: a line renderer holds the garland's texture and a particle
        // system holds the sparks' colour, for the map to read from there.
        var element = Look.Box("Celebration").Add(out UILineRenderer garland).Add(out ParticleSystem sparks);
        garland.texture = celebration.Garland.Texture;
        sparks.StartColor = celebration.Sparks;
        return element;
    }

    /// <summary>
    /// Callers must name TPopup, since it can't be inferred from the argument; without it, the call
    /// would pick the overload for plain decorations.
    /// </summary>
    static SceneObject? Build<TPopup>(TemplatePart? content) where TPopup : PopupProgressionEventsBase, new() =>
        content is null ? null : PopupProgressionEventsBase.Build<TPopup>(content);

    /// <summary>
    /// The callback handles parts of the template that carry a role. Only "parallax" is known, and
    /// it adds the marker component that ProgressionEventsConfig searches for in the first element.
    /// Another role stops the build with an exception instead of being ignored.
    /// </summary>
    static SceneObject? Build(TemplatePart? part) => part?.Build(static (role, target) =>
    {
        if (role != "parallax") throw new InvalidDataException($"Unknown role '{role}' in a journey bundle");
        target.Add<ImageParallax>();
    });
}
