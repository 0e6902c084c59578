/*
 * Turns gameplay moments into device vibrations whose strength comes from remote config. A trigger
 * call first checks the remote switch and the player's own option, then maps the placement to a
 * configured string and that string to a feedback type. The config is read at construction and
 * again when the server's init call completes, so later triggers use the refreshed values. The
 * stub offers the same interface but does nothing.
 */
using Newtonsoft.Json;

namespace Zorvane.Scripts.Game.HapticFeedbackModule.Controllers;

public enum HapticFeedbackPlacement
{
    OnShapePlace = 0,
    OnClear = 1,
    OnStreakOrCombo = 2,
    TileFlyFinished = 3,
}

/// <summary>Triggers haptic feedback on devices that support it.</summary>
public interface IHapticFeedbackManager
{
    /// <summary>Whether remote config enables haptic feedback. The player's own setting is separate.</summary>
    bool Enabled { get; }
    void Trigger(HapticFeedbackPlacement placement);
}

/// <summary>A no-op implementation.</summary>
public sealed class StubHapticFeedbackManager : IHapticFeedbackManager
{
    public bool Enabled => false;
    public void Trigger(HapticFeedbackPlacement placement) { }
}

/// <summary>
/// The remote config for haptic feedback. Specifies the type of feedback for each
/// <see cref="HapticFeedbackPlacement"/>.
/// </summary>
public sealed record HapticFeedbackConfig
{
    [JsonProperty("enabled")] public bool Enabled { get; init; }
    [JsonProperty("shape_place")] public string? ShapePlaceImpact { get; init; }
    [JsonProperty("clear")] public string? TilesMergeImpact { get; init; }
    [JsonProperty("streak_and_combo")] public string? StreakAndComboImpact { get; init; }
    [JsonProperty("tile_fly_finished")] public string? TileFlyFinishedImpact { get; init; }
}

/// <summary>
/// Triggers haptic feedback as specified in remote config. Both remote config and the player can disable it.
/// </summary>
public sealed class HapticFeedbackManager : IHapticFeedbackManager, IGameServerInitCallHandler
{
    /// <summary>
    /// The config value that turns off a single placement while the others keep working.
    /// </summary>
    const string None = "none";

    readonly IRemoteConfig remoteConfig;
    readonly ISettingsManager settingsManager;

    HapticFeedbackConfig config = new();

    public HapticFeedbackManager(IRemoteConfig remoteConfig, ISettingsManager settingsManager)
    {
        this.remoteConfig = remoteConfig;
        this.settingsManager = settingsManager;
        SetupConfig();
    }

    public bool Enabled => config.Enabled;
    /// <summary>
    /// Read anew for each trigger, so a change to the option applies from the next one.
    /// </summary>
    bool EnabledInUserSettings => settingsManager.GameOptions.Value.HapticFeedbackEnabled;

    public void InitCallCompleted(InitCallResponse response) => SetupConfig();

    public void Trigger(HapticFeedbackPlacement placement)
    {
        if (!Enabled || !EnabledInUserSettings) return;

        var power = HapticFeedbackPower(placement);
        // A placement absent from the config has a null string and stays silent, just like an
        // empty string or "none".
        if (string.IsNullOrEmpty(power) || power == None) return;

        HapticFeedback.Instance.Trigger(GetTypeByString(power));
    }

    /// <summary>
    /// Without a config, the fallback has Enabled false, so haptics stay off. This also replaces a
    /// config that was loaded earlier.
    /// </summary>
    void SetupConfig() => config = remoteConfig.GetObject<HapticFeedbackConfig>("haptic_feedback") ?? new();

    string? HapticFeedbackPower(HapticFeedbackPlacement placement)
    {
        switch (placement)
        {
            case HapticFeedbackPlacement.OnShapePlace: return config.ShapePlaceImpact;
            case HapticFeedbackPlacement.OnClear: return config.TilesMergeImpact;
            case HapticFeedbackPlacement.OnStreakOrCombo: return config.StreakAndComboImpact;
            case HapticFeedbackPlacement.TileFlyFinished: return config.TileFlyFinishedImpact;
            default:
                ZorvaneLogger.LogError(
                    $"Attempting to trigger haptic feedback for unknown placement of type {placement}");
                // Makes Trigger return without vibrating, after the error is logged.
                return None;
        }
    }

    static HapticFeedbackType GetTypeByString(string power)
    {
        switch (power)
        {
            case "impact_light": return HapticFeedbackType.ImpactLight;
            case "impact_medium": return HapticFeedbackType.ImpactMedium;
            case "impact_heavy": return HapticFeedbackType.ImpactHeavy;
            case "success": return HapticFeedbackType.Success;
            // An unknown string still vibrates, as a light impact. Matching is case-sensitive:
            // "none" is stopped in Trigger, but "None" would get here, log an error and vibrate.
            default:
                ZorvaneLogger.LogError($"Attempting to trigger haptic feedback for unknown power of type {power}");
                return HapticFeedbackType.ImpactLight;
        }
    }
}
