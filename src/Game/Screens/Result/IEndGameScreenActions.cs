namespace Zorvane.Scripts.Screens;

/// <summary>
/// The choices that a player can make after a game. A screen only needs to implement the events for its own choices.
/// </summary>
public interface IEndGameScreenActions
{
    /// <param name="shouldShowMap">Whether to open the map instead of the next level.</param>
    delegate void NextProgressionEventDelegate(bool shouldShowMap);

    /// <summary>Raised to start another classic game.</summary>
    event Action? OnNewGame { add { } remove { } }
    /// <summary>Raised to start the same game again.</summary>
    event Action? OnRetry { add { } remove { } }
    /// <summary>Raised to continue a lost game.</summary>
    event Action? OnPlayOnUse { add { } remove { } }
    /// <summary>Raised to return to the lobby.</summary>
    event Action? OnBack { add { } remove { } }
    /// <summary>Raised to leave the finished game. The game mode determines what opens next.</summary>
    event Action? OnContinue { add { } remove { } }
    /// <summary>Raised to open the calendar after a won daily challenge.</summary>
    event Action? OnCollectDc { add { } remove { } }
    /// <summary>Raised to play today's challenge.</summary>
    event Action? OnDailyChallenge { add { } remove { } }
    /// <summary>Raised to continue the journey.</summary>
    event NextProgressionEventDelegate? OnNextProgressionEvent { add { } remove { } }
    /// <summary>Raised to play the next bonus level, or to return to the map after the last one.</summary>
    event Action? OnNextBonusLevel { add { } remove { } }
}
