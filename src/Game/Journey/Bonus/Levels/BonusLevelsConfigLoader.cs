/*
 * Serves the levels and their availability from saved values, and updates both after a server init
 * call. InitCallCompleted starts Load, which stores the availability, fetches the file if there is
 * a URL, and then lets TrySetNewBonusLevels choose the source. The levels are replaced as a whole
 * object, so a caller that keeps an earlier result does not see the new ones.
 */
namespace Zorvane.Scripts.Configs;

/// <summary>
/// Loads the bonus levels from the URL provided by the server. The levels saved last time are used until then.
/// </summary>
public sealed class BonusLevelsConfigLoader(
    ISavedValue<BonusLevelsResponse> savedBank,
    ISavedValue<BonusLevelsAvailabilityConfig> availability,
    IRemoteConfig remoteConfig)
    : IBonusLevelsConfigLoader, IDebugBonusLevelsConfigLoader, IGameServerInitCallHandler
{
    const string FileKey = "bonus_levels";
    const string BankName = "bonus_event";
    const string AvailabilityKey = "bonus_levels";
    const int DebugLevels = 15;

    readonly BonusLevelsBanksConfigLoader banks = new(FileKey);

    /// <summary>Loaded lazily, so that the saved levels do not delay the launch.</summary>
    Lazy<ZorvaneBonusLevelsData?> current = new(() => LoadSavedLevels(savedBank));

    public bool IsDataLoaded => CurrentBonusLevelsData is { Data.Levels: not [] };
    public ZorvaneBonusLevelsData? CurrentBonusLevelsData => current.Value;
    public bool AreBonusLevelsEnabled => GetAvailabilityConfig() is { Enabled: true };

    public BonusLevelsAvailabilityConfig? GetAvailabilityConfig() => availability.Value;

    public void InitCallCompleted(InitCallResponse response) =>
        TaskExtensions.RunTask(() => Load(response.ConfigUrl(BankName)));

    public void CreateDebugLocalBonusLevelsConfig() =>
        savedBank.SetValue(DebugLocalBonusLevelsCreator.GenerateLocalBonusLevels(DebugLevels));

    async Task Load(string? url)
    {
        // Stored before the download, so the availability does not have to wait for the levels.
        availability.SetValue(remoteConfig.GetObject<BonusLevelsAvailabilityConfig>(AvailabilityKey));

        var hasUrl = !string.IsNullOrEmpty(url);
        if (hasUrl) await banks.FetchData(url);
        TrySetNewBonusLevels(hasUrl);
    }

    void TrySetNewBonusLevels(bool hasUrl)
    {
        // Debug levels win over the server's. Without a URL the levels are removed from memory,
        // but the saved copy stays. If nothing could be read from the cache, the current levels
        // remain.
        if (DebugOptions.LocalBonusLevelsEnabled) current = new(LoadSavedLevels(savedBank));
        else if (!hasUrl) current = new((ZorvaneBonusLevelsData?)null);
        else if (banks.LoadCachedData() is { } bank && !IsCurrent(bank))
        {
            savedBank.SetValue(bank);
            current = new(new ZorvaneBonusLevelsData(bank));
        }
    }

    /// <summary>
    /// Checks IsValueCreated first, so that the comparison does not force the saved levels to load
    /// just before they are replaced.
    /// </summary>
    bool IsCurrent(BonusLevelsResponse bank) => current.IsValueCreated && current.Value?.Data == bank;

    static ZorvaneBonusLevelsData? LoadSavedLevels(ISavedValue<BonusLevelsResponse> saved)
    {
        if (saved.Value is not { } bank) return null;

        // Saved levels do not pass through OnDataLoaded, so the default figure sets are filled in
        // here.
        BonusLevelsBanksConfigLoader.Complete(bank);
        return new(bank);
    }
}
