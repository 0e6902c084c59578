using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>The server's content, combined from all areas of the game.</summary>
sealed class Catalogue
{
    const string FilesPath = "/files/";
    const string EditionFormat = "yyyy-MM-dd";

    /// <summary>
    /// Identifies this build. Part of most files' URLs, because clients cache files by URL and another build may
    /// generate different files.
    /// </summary>
    static readonly string build = typeof(Catalogue).Module.ModuleVersionId.ToString("N")[..8];

    readonly Uri address;
    readonly AreaContent[] areas;

    public Catalogue(Uri address)
    {
        this.address = address;
        areas =
        [
            new EconomyContent(),
            new StatisticsContent(),
            new FiguresContent(),
            new SocialContent(),
            new OffersContent(UrlOf),
            new EventsContent(),
            new MissionsContent(),
            new JourneyContent(UrlOf),
            new DailyChallengeContent(),
            new BonusLevelsContent(),
        ];
    }

    /// <summary>Settings that override those of all areas, for testing.</summary>
    public JObject SettingOverrides { get; } = [];

    /// <summary>Returns the remote config values that override the game's defaults.</summary>
    /// <param name="isReturning">Whether the player's first day is over.</param>
    public JObject Settings(DateOnly day, bool isReturning)
    {
        var settings = new JObject();
        foreach (var area in areas) settings.Merge(area.Settings(day));
        if (isReturning)
        {
            foreach (var area in areas) settings.Merge(area.SettingsForReturningPlayers);
        }
        foreach (var (key, value) in SettingOverrides) settings[key] = value!.DeepClone();
        return settings;
    }

    /// <summary>Returns the URLs of all config files that are valid on a day, by name.</summary>
    public JObject ConfigUrls(DateOnly day) => UrlsOf(areas.SelectMany(static area => area.Configs), day);

    public JObject BundleUrls(DateOnly day)
    {
        var bundles = areas.SelectMany(static area => area.Bundles);
        return UrlsOf(bundles.Select(BundleFile), day);
    }

    public IEnumerable<JObject> Products => areas.SelectMany(static area => area.Products);
    public IEnumerable<JObject> Events(DateOnly day) => areas.SelectMany(area => area.Events(day));

    public IEnumerable<JObject> Creatives(IReadOnlyList<string> triggers) =>
        areas.SelectMany(area => area.Creatives(triggers));

    public JObject Shop(DateOnly day) => new()
    {
        ["id"] = 1,
        ["config_ref"] = "shop",
        ["sections"] = new JObject
        {
            ["general"] = new JObject { ["items"] = new JArray(areas.SelectMany(area => area.ShopItems(day))) },
            ["offers"] = new JObject { ["items"] = new JArray(areas.SelectMany(static area => area.Offers)) },
        },
    };

    /// <summary>Returns the URL of a file that has only one edition.</summary>
    public string UrlOf(ContentFile file) => UrlOf(file, Calendar.Start);

    /// <summary>Returns the file at a URL path, or null if there is none.</summary>
    public byte[]? Find(string path)
    {
        if (path == FiguresContent.FixedPath) return FiguresContent.SetsFile.Make(default);
        if (!path.StartsWith(FilesPath, StringComparison.Ordinal)) return null;

        // The part between edition and name only distinguishes URLs: this build has only its own version of a file.
        if (path[FilesPath.Length..].Split('/') is not [var edition, _, var name]) return null;

        // Includes the bundles of past seasons, because players keep the awards that they won then.
        var bundles = PackedBundle.EmbeddedNames.SelectMany(FilesOfBundle);
        var file = areas.SelectMany(FilesOf).Concat(bundles).FirstOrDefault(file => file.Name == name);
        if (file is null) return null;

        var isDate = DateOnly.TryParseExact(
            edition, EditionFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var day);
        return isDate && file.Edition(day) == day ? file.Make(day) : null;
    }

    static IEnumerable<ContentFile> FilesOf(AreaContent area) => area.Configs.Concat(area.Files);

    static ContentFile BundleFile(string bundle) => new(bundle, () => PackedBundle.FromContent(bundle).Content);

    /// <summary>Returns the bundle itself, and the manifest that clients read before downloading it.</summary>
    static IEnumerable<ContentFile> FilesOfBundle(string bundle) =>
        [BundleFile(bundle), new(bundle + ".manifest", () => PackedBundle.FromContent(bundle).Manifest)];

    JObject UrlsOf(IEnumerable<ContentFile> files, DateOnly day)
    {
        var urls = new JObject();
        foreach (var file in files) urls[file.Name] = new JObject { ["url"] = UrlOf(file, day) };
        return urls;
    }

    /// <summary>Returns the URL of the edition that is valid on a day.</summary>
    string UrlOf(ContentFile file, DateOnly day)
    {
        var edition = file.Edition(day).ToString(EditionFormat, CultureInfo.InvariantCulture);
        var version = file.OutlivesUpdates ? "all" : build;
        return new Uri(address, $"{FilesPath}{edition}/{version}/{file.Name}").AbsoluteUri;
    }
}
