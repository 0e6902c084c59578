using Newtonsoft.Json;

/// <summary>Remote configuration as the game reads it.</summary>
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

    static ZorvaneConfig() => Statics.OnReset(static () =>
    {
        FiguresShapeMap = null!;
        customConfigs = null;
    });

    /// <summary>Read once a run.</summary>
    public static FiguresShapeMap FiguresShapeMap
    {
        get => field ??= SDK.RemoteConfig.GetObject<FiguresShapeMap>("figures_shape_map") ?? new();
        private set;
    }

    /// <summary>The figure sets of classic games. Those of the server count only if they give every bank figures.</summary>
    public static FiguresSetByLevel[] ClassicFigureSet
    {
        get
        {
            if (ReadClassicFigureSet(SDK.RemoteConfig) is { } sets) return sets;
            ZorvaneLogger.LogError("The \"figure_set\" leaves banks without figures: the shipped one serves", ZorvaneLogger.Context.Config);
            return ReadClassicFigureSet(SDK.RemoteConfig.Shipped) ?? [];
        }
    }

    static FiguresSetByLevel[]? ReadClassicFigureSet(Corvantis.RemoteConfig table)
    {
        var sets = table.GetObjectsArray<FiguresSetByLevel>("figure_set");
        return sets is [{ From: <= 0 }, ..] && Array.TrueForAll(sets, static set => set?.Set?.Figures.Length > 0) ? sets : null;
    }
}
