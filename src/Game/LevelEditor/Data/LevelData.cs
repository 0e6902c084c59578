namespace Zorvane.Scripts.LevelEditor;

/// <summary>A level as edited by a designer.</summary>
public sealed class LevelData
{
    public string Name = "";
    /// <summary>Everything but the name, such as the board and the goals.</summary>
    public NewGameLogicProvider LogicProvider = new();
}

/// <summary>Identifies a bank of levels.</summary>
/// <param name="GameMode">The type of levels in the bank, such as "journey".</param>
public readonly record struct BankKey(string GameMode, int Id);

/// <summary>Identifies a level.</summary>
/// <param name="GameMode">The type of levels in the bank that contains the level.</param>
public readonly record struct LevelKey(string? GameMode, int Id)
{
    /// <summary>Whether this is the default value, which stands for no level.</summary>
    public bool IsDefault => GameMode is null && Id == 0;
}
