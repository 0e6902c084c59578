using Newtonsoft.Json;

public static partial class ZorvaneConfig
{
    /// <summary>A figure set, and the zero-based index of the first bank that uses it.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class FiguresSetByLevel
    {
        [JsonProperty("set")] public IFiguresSet? Set;
        [JsonProperty("from")] public int From;

        public IFiguresSet? GetFigureSet() => Set;
    }

    /// <summary>Loads the config file that maps IDs to figure sets.</summary>
    sealed class FigureSetsConfigLoader()
        : ConfigLoadJob<Dictionary<string, FiguresSetByLevel[]?>>("figure_sets_config");

    static FigureSetsConfigLoader configFigureSetsLoader = new();
    static FiguresShapeMap? figuresShapeMap;

    /// <summary>
    /// The shape of each figure. Known shapes do not change while the game is running. Missing ones are added on demand
    /// by <see cref="FindFigureShape"/>.
    /// </summary>
    public static FiguresShapeMap FiguresShapeMap =>
        figuresShapeMap ??= ReadShapes(SDK.RemoteConfig) ?? ReadShapes(SDK.RemoteConfig.Defaults) ?? new();

    public static FiguresSetByLevel[] ClassicFigureSet => ReadFigureSet("figure_set");
    public static FiguresSetByLevel[] DailyChallengeFigureSet => ReadFigureSet("dc_figure_set");

    /// <summary>Returns a figure's shape, or logs an error and returns null if it has none.</summary>
    public static string? FindFigureShape(string figureName)
    {
        if (FiguresShapeMap.GetFigureShape(figureName) is { } known) return known;

        FiguresShapeMap.AddMissing(ReadShapes(SDK.RemoteConfig));
        FiguresShapeMap.AddMissing(ReadShapes(SDK.RemoteConfig.Defaults));
        if (FiguresShapeMap.GetFigureShape(figureName) is { } found) return found;

        ZorvaneLogger.LogError($"Skipped figure \"{figureName}\": it has no shape", ZorvaneLogger.Context.Config);
        return null;
    }

    public static Task LoadFigureSets(string? url) => configFigureSetsLoader.FetchData(url);

    /// <summary>
    /// Returns the figure sets with this ID from the game server's config file, or null if they are missing or invalid.
    /// </summary>
    public static FiguresSetByLevel[]? GetFigureSetById(string id)
    {
        var sets = configFigureSetsLoader.LoadCachedData()?.GetValueOrDefault(id);
        if (sets is not null && HaveFiguresForAllBanks(sets)) return sets;

        ZorvaneLogger.Log(
            $"Trying to get not existed figure set or figure sets config not loaded from GS, figure set id: {id}",
            ZorvaneLogger.Context.Config);
        return null;
    }

    static void OnGameServerInitCall(InitCallResponse response) =>
        TaskExtensions.RunTask(() => LoadFigureSets(response.ConfigUrl("figure_sets")));

    static FiguresShapeMap? ReadShapes(Corvantis.RemoteConfig table) =>
        table.GetObject<FiguresShapeMap>("figures_shape_map");

    /// <summary>
    /// Returns the configured figure sets. If they are invalid or leave banks without figures, returns the shipped
    /// ones.
    /// </summary>
    static FiguresSetByLevel[] ReadFigureSet(string key)
    {
        var sets = SDK.RemoteConfig.GetObjectsArray<FiguresSetByLevel>(key);
        if (sets is not null && HaveFiguresForAllBanks(sets)) return sets;

        ZorvaneLogger.LogError(
            $"\"{key}\" is invalid or has banks without figures, using the shipped figure set",
            ZorvaneLogger.Context.Config);
        return SDK.RemoteConfig.Defaults.GetObjectsArray<FiguresSetByLevel>(key) ?? [];
    }

    static bool HaveFiguresForAllBanks(FiguresSetByLevel[] sets) =>
        sets is [{ From: <= 0 }, ..] && Array.TrueForAll(sets, static set => set?.Set?.Figures.Length > 0);
}
