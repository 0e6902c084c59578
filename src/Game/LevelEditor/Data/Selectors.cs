namespace Zorvane.Scripts.LevelEditor;

/// <summary>Determines which level to edit.</summary>
public interface ILevelSelector
{
    /// <summary>Returns null if the designer selects none.</summary>
    Task<LevelKey?> SelectLevel();
}

/// <summary>Determines from which bank to select a level.</summary>
public interface IBankSelector
{
    /// <summary>Returns null if the designer selects none.</summary>
    Task<BankKey?> SelectBank();
}
