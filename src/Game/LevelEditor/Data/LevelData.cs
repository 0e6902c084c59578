namespace Zorvane.Scripts.LevelEditor;

/// <summary>A level as a designer edits it.</summary>
public sealed class LevelData
{
    public string Name = "";
    /// <summary>Everything but the name: board, goals, tiles and figure sets.</summary>
    public NewGameLogicProvider LogicProvider = new();
}

/// <summary>Tells one bank of levels from another.</summary>
/// <param name="GameMode">The kind of levels that the bank holds, such as "journey".</param>
public readonly record struct BankKey(string GameMode, int Id);

/// <summary>Tells one level from another.</summary>
/// <param name="GameMode">The kind of levels that the level's bank holds.</param>
public readonly record struct LevelKey(string? GameMode, int Id)
{
    /// <summary>No level has been chosen yet.</summary>
    public bool IsDefault => GameMode is null && Id == 0;
}
