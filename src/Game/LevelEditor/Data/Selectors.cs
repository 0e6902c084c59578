namespace Zorvane.Scripts.LevelEditor;

/// <summary>Finds out which level is to be edited.</summary>
public interface ILevelSelector
{
    /// <summary>Null when the designer chose none.</summary>
    Task<LevelKey?> SelectLevel();
}

/// <summary>Finds out from which bank a level is to be chosen.</summary>
public interface IBankSelector
{
    /// <summary>Null when the designer chose none.</summary>
    Task<BankKey?> SelectBank();
}
