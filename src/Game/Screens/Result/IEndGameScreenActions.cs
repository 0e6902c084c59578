namespace Zorvane.Scripts.Screens;

/// <summary>What the player can choose when a game is over.</summary>
public interface IEndGameScreenActions
{
    /// <summary>Another classic game.</summary>
    event Action? OnNewGame;
    /// <summary>The same level once more.</summary>
    event Action? OnRetry;
    /// <summary>The player has paid for going on.</summary>
    event Action? OnPlayOnUse;
    /// <summary>To the lobby.</summary>
    event Action? OnBack;
}
