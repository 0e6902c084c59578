namespace Zorvane.Server;

/// <summary>An image of each map, which phones show in a journey's notifications.</summary>
static class JourneyPictures
{
    const string Folder = "Pictures/";

    public static IEnumerable<ContentFile> All =>
        from resource in typeof(JourneyPictures).Assembly.GetManifestResourceNames()
        where resource.StartsWith(Folder, StringComparison.Ordinal)
        select FileOf(resource);

    /// <param name="look">The bundle with the map design.</param>
    public static ContentFile Of(string look) => FileOf($"{Folder}{look}.jpg");

    static ContentFile FileOf(string resource) => new(resource[Folder.Length..], () => Read(resource));

    static byte[] Read(string resource) =>
        PackedBundle.Read(typeof(JourneyPictures).Assembly.GetManifestResourceStream(resource)!);
}
