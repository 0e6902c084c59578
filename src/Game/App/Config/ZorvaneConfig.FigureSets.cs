using Newtonsoft.Json;

public static partial class ZorvaneConfig
{
    /// <summary>A figure set and the first bank it is dealt in.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class FiguresSetByLevel
    {
        [JsonProperty("set")] public IFiguresSet? Set;
        [JsonProperty("from")] public int From;

        public IFiguresSet? GetFigureSet() => Set;
    }

    /// <summary>The file of figure sets that levels name by an id.</summary>
    sealed class FigureSetsConfigLoader() : ConfigLoadJob<Dictionary<string, FiguresSetByLevel[]?>>("figure_sets_config");

    static FigureSetsConfigLoader configFigureSetsLoader = new();
    static FiguresShapeMap? figuresShapeMap;

    /// <summary>Read once a run, so that a figure keeps its shape; names that came later are added when they are asked for.</summary>
    public static FiguresShapeMap FiguresShapeMap =>
        figuresShapeMap ??= ReadShapes(SDK.RemoteConfig) ?? ReadShapes(SDK.RemoteConfig.Shipped) ?? new();

    public static FiguresSetByLevel[] ClassicFigureSet => ReadFigureSet("figure_set");
    public static FiguresSetByLevel[] DailyChallengeFigureSet => ReadFigureSet("dc_figure_set");

    /// <summary>Null, with an error in the log, for a figure that nobody has given a shape.</summary>
    public static string? FindFigureShape(string figureName)
    {
        if (FiguresShapeMap.GetFigureShape(figureName) is { } known) return known;
        FiguresShapeMap.AddMissing(ReadShapes(SDK.RemoteConfig));
        FiguresShapeMap.AddMissing(ReadShapes(SDK.RemoteConfig.Shipped));
        if (FiguresShapeMap.GetFigureShape(figureName) is { } found) return found;
        ZorvaneLogger.LogError($"The figure \"{figureName}\" has no shape and is left out", ZorvaneLogger.Context.Config);
        return null;
    }

    public static Task LoadFigureSets(string? url) => configFigureSetsLoader.FetchData(url);

    /// <summary>A list of figure sets from the file that the game server names; null when it has none of use.</summary>
    public static FiguresSetByLevel[]? GetFigureSetById(string id)
    {
        if (configFigureSetsLoader.LoadCachedData()?.GetValueOrDefault(id) is { } sets && GiveEveryBankFigures(sets)) return sets;
        ZorvaneLogger.Log(
            $"Trying to get not existed figure set or figure sets config not loaded from GS, figure set id: {id}",
            ZorvaneLogger.Context.Config);
        return null;
    }

    static void OnGameServerInitCall(InitCallResponse response) =>
        TaskExtensions.RunTask(() => LoadFigureSets(response.ConfigUrl("figure_sets")));

    static FiguresShapeMap? ReadShapes(Corvantis.RemoteConfig table) => table.GetObject<FiguresShapeMap>("figures_shape_map");

    /// <summary>The server's sets count only if they give every bank figures.</summary>
    static FiguresSetByLevel[] ReadFigureSet(string key)
    {
        if (SDK.RemoteConfig.GetObjectsArray<FiguresSetByLevel>(key) is { } sets && GiveEveryBankFigures(sets)) return sets;
        ZorvaneLogger.LogError($"The \"{key}\" leaves banks without figures: the shipped one serves", ZorvaneLogger.Context.Config);
        return SDK.RemoteConfig.Shipped.GetObjectsArray<FiguresSetByLevel>(key) ?? [];
    }

    static bool GiveEveryBankFigures(FiguresSetByLevel[] sets) =>
        sets is [{ From: <= 0 }, ..] && Array.TrueForAll(sets, static set => set?.Set?.Figures.Length > 0);
}
