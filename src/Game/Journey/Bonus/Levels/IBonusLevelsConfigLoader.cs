namespace Zorvane.Scripts.Configs;

/// <summary>Knows which bonus levels there are.</summary>
public interface IBonusLevelsConfigLoader
{
    bool IsDataLoaded { get; }
    ZorvaneBonusLevelsData? CurrentBonusLevelsData { get; }
    bool AreBonusLevelsEnabled { get; }
    BonusLevelsAvailabilityConfig? GetAvailabilityConfig();
}

/// <summary>What testers can do to the bonus levels.</summary>
public interface IDebugBonusLevelsConfigLoader
{
    /// <summary>Makes levels up that take the place of the server's while these are switched to them.</summary>
    void CreateDebugLocalBonusLevelsConfig();
}
