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

    /// <summary>The figure sets of classic games.</summary>
    public static FiguresSetByLevel[] ClassicFigureSet => SDK.RemoteConfig.GetObjectsArray<FiguresSetByLevel>("figure_set") ?? [];
}
