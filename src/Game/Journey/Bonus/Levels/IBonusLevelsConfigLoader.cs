namespace Zorvane.Scripts.Configs;

/// <summary>Provides the current bonus levels and their availability.</summary>
public interface IBonusLevelsConfigLoader
{
    bool IsDataLoaded { get; }
    ZorvaneBonusLevelsData? CurrentBonusLevelsData { get; }
    bool AreBonusLevelsEnabled { get; }
    BonusLevelsAvailabilityConfig? GetAvailabilityConfig();
}

/// <summary>Debug actions on the bonus levels.</summary>
public interface IDebugBonusLevelsConfigLoader
{
    /// <summary>Generates test levels, which replace those of the server while they are enabled in the debug options.</summary>
    void CreateDebugLocalBonusLevelsConfig();
}
