using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>The server's content, combined from all areas of the game.</summary>
sealed class Catalogue(Uri address)
{
    const string FilesPath = "/files/";
    const string EditionFormat = "yyyy-MM-dd";

    /// <summary>
    /// Identifies this build. Part of most files' URLs, because clients cache files by URL and another build may
    /// generate different files.
    /// </summary>
    static readonly string build = typeof(Catalogue).Module.ModuleVersionId.ToString("N")[..8];

    readonly AreaContent[] areas =
    [
        new EconomyContent(),
        new StatisticsContent(),
        new FiguresContent(),
        new SocialContent(),
        new OffersContent(),
        new EventsContent(),
        new MissionsContent(),
        new JourneyContent(file => UrlOf(address, file, Calendar.Start)),
        new DailyChallengeContent(),
        new BonusLevelsContent(),
    ];

    /// <summary>Settings that override those of all areas, for testing.</summary>
    public JObject SettingOverrides { get; } = [];

    /// <param name="isReturning">Whether the player's first day is over.</param>
    public JObject Settings(DateTime now, bool isReturning)
    {
        var settings = new JObject();
        foreach (var area in areas) settings.Merge(area.Settings(now));
        if (isReturning)
        {
            foreach (var area in areas) settings.Merge(area.SettingsForReturningPlayers);
        }
        foreach (var (key, value) in SettingOverrides) settings[key] = value!.DeepClone();
        return settings;
    }

    public JObject ConfigUrls(DateTime now) => UrlsOf(areas.SelectMany(static area => area.Configs), now);

    public JObject BundleUrls(DateTime now)
    {
        var bundles = areas.SelectMany(static area => area.Bundles);
        return UrlsOf(bundles.Select(FileOf), now);
    }

    public IEnumerable<JObject> Products => areas.SelectMany(static area => area.Products);
    public IEnumerable<JObject> Events(DateTime now) => areas.SelectMany(area => area.Events(now));

    public IEnumerable<JObject> Creatives(IReadOnlyList<string> triggers, DateTime now) =>
        areas.SelectMany(area => area.Creatives(triggers, now, file => UrlOf(file, now)));

    public JObject Shop(DateTime now) => new()
    {
        ["id"] = 1,
        ["config_ref"] = "shop",
        ["sections"] = new JObject
        {
            ["general"] = new JObject { ["items"] = new JArray(areas.SelectMany(area => area.ShopItems(now))) },
            ["offers"] = new JObject { ["items"] = new JArray(areas.SelectMany(static area => area.Offers)) },
        },
    };

    /// <summary>Returns the URL of the file's current edition.</summary>
    public string UrlOf(ContentFile file, DateTime now) => UrlOf(address, file, DateOnly.FromDateTime(now));

    /// <summary>Returns the file at a URL path, or null if there is none.</summary>
    public byte[]? Find(string path)
    {
        if (path == FiguresContent.FixedPath) return FiguresContent.Sets.Make(default);
        if (!path.StartsWith(FilesPath, StringComparison.Ordinal)) return null;
        if (path[FilesPath.Length..].Split('/') is not [var edition, _, var name]) return null;

        var file = areas.SelectMany(FilesOf).FirstOrDefault(file => file.Name == name);
        if (file is null) return null;

        var isDate = DateOnly.TryParseExact(
            edition, EditionFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var day);
        return isDate && file.Edition(day) == day ? file.Make(day) : null;
    }

    static IEnumerable<ContentFile> FilesOf(AreaContent area) =>
        area.Configs.Concat(area.Files).Concat(area.Bundles.SelectMany(FilesOfBundle));

    static ContentFile FileOf(string bundle) => new(bundle, () => PackedBundle.FromContent(bundle).Content);

    /// <summary>Returns the bundle itself, and the manifest that clients read before downloading it.</summary>
    static IEnumerable<ContentFile> FilesOfBundle(string bundle) =>
        [FileOf(bundle), new(bundle + ".manifest", () => PackedBundle.FromContent(bundle).Manifest)];

    JObject UrlsOf(IEnumerable<ContentFile> files, DateTime now)
    {
        var urls = new JObject();
        foreach (var file in files) urls[file.Name] = new JObject { ["url"] = UrlOf(file, now) };
        return urls;
    }

    static string UrlOf(Uri address, ContentFile file, DateOnly day)
    {
        var edition = file.Edition(day).ToString(EditionFormat, CultureInfo.InvariantCulture);
        var version = file.OutlivesUpdates ? "all" : build;
        return new Uri(address, $"{FilesPath}{edition}/{version}/{file.Name}").AbsoluteUri;
    }
}
