namespace Zorvane.Scripts.Configs;

/// <summary>Takes the bonus levels from the file that the server names. The last one serves until the next is there.</summary>
public sealed class BonusLevelsConfigLoader(
    ISavedValue<BonusLevelsResponse> savedBank, ISavedValue<BonusLevelsAvailabilityConfig> availability, IRemoteConfig remoteConfig)
    : IBonusLevelsConfigLoader, IDebugBonusLevelsConfigLoader, IInitializable, IGameServerInitCallHandler
{
    const string FileKey = "bonus_levels", BankName = "bonus_event", AvailabilityKey = "bonus_levels";
    const int DebugLevels = 15;

    BonusLevelsBanksConfigLoader? banks;

    public bool IsDataLoaded => CurrentBonusLevelsData is not null;
    public ZorvaneBonusLevelsData? CurrentBonusLevelsData { get; private set; }
    public bool AreBonusLevelsEnabled => GetAvailabilityConfig() is { Enabled: true };

    public BonusLevelsAvailabilityConfig? GetAvailabilityConfig() => availability.Value;

    public void Initialize()
    {
        if (banks is not null) return;
        banks = new(FileKey);
        CurrentBonusLevelsData = TakeSavedBank();
    }

    public void InitCallCompleted(InitCallResponse response)
    {
        Initialize();
        TaskExtensions.RunTask(() => Load(response.ConfigUrl(BankName)));
    }

    public void CreateDebugLocalBonusLevelsConfig() => savedBank.SetValue(DebugLocalBonusLevelsCreator.GenerateLocalBonusLevels(DebugLevels));

    async Task Load(string? url)
    {
        availability.SetValue(remoteConfig.GetObject<BonusLevelsAvailabilityConfig>(AvailabilityKey));
        var isNamed = !string.IsNullOrEmpty(url);
        if (isNamed) await banks!.FetchData(url);
        TrySetNewBonusLevels(isNamed);
    }

    void TrySetNewBonusLevels(bool isNamed)
    {
        if (DebugOptions.LocalBonusLevelsEnabled) CurrentBonusLevelsData = TakeSavedBank();
        else if (!isNamed) CurrentBonusLevelsData = null;
        else if (banks!.LoadCachedData() is { } bank && bank != CurrentBonusLevelsData?.Data)
        {
            savedBank.SetValue(bank);
            CurrentBonusLevelsData = new(bank);
        }
    }

    ZorvaneBonusLevelsData? TakeSavedBank()
    {
        if (savedBank.Value is not { } bank) return null;
        BonusLevelsBanksConfigLoader.Complete(bank);
        return new(bank);
    }
}
