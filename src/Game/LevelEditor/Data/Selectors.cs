namespace Zorvane.Scripts.LevelEditor;

/// <summary>Determines which level to edit.</summary>
public interface ILevelSelector
{
    /// <summary>Returns the selected level, or null if none is selected.</summary>
    Task<LevelKey?> SelectLevel();
}

/// <summary>Determines which bank to select a level from.</summary>
public interface IBankSelector
{
    /// <summary>Returns the selected bank, or null if none is selected.</summary>
    Task<BankKey?> SelectBank();
}
