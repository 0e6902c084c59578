namespace Zorvane.Scripts.Configs;

/// <summary>Provides the current bonus levels and whether they are available.</summary>
public interface IBonusLevelsConfigLoader
{
    bool IsDataLoaded { get; }
    ZorvaneBonusLevelsData? CurrentBonusLevelsData { get; }
    bool AreBonusLevelsEnabled { get; }
    BonusLevelsAvailabilityConfig? GetAvailabilityConfig();
}

/// <summary>Debug actions for the bonus levels.</summary>
public interface IDebugBonusLevelsConfigLoader
{
    /// <summary>Generates test levels. They replace the server's levels while enabled in the debug options.</summary>
    void CreateDebugLocalBonusLevelsConfig();
}
