namespace Zorvane.Scripts.Screens;

/// <summary>What the player can choose when a game is over. A screen has the events of the choices that it offers.</summary>
public interface IEndGameScreenActions
{
    /// <param name="shouldShowMap">The player wants to see the way before he goes on.</param>
    delegate void NextProgressionEventDelegate(bool shouldShowMap);

    /// <summary>Another classic game.</summary>
    event Action? OnNewGame { add { } remove { } }
    /// <summary>The same level once more.</summary>
    event Action? OnRetry { add { } remove { } }
    /// <summary>The player has paid for going on.</summary>
    event Action? OnPlayOnUse { add { } remove { } }
    /// <summary>To the lobby.</summary>
    event Action? OnBack { add { } remove { } }
    /// <summary>To what the player did before this game.</summary>
    event Action? OnContinue { add { } remove { } }
    /// <summary>To the calendar, where the won day counts.</summary>
    event Action? OnCollectDc { add { } remove { } }
    /// <summary>Today's challenge.</summary>
    event Action? OnDailyChallenge { add { } remove { } }
    /// <summary>On with the journey.</summary>
    event NextProgressionEventDelegate? OnNextProgressionEvent { add { } remove { } }
    /// <summary>The next bonus level, or the way back to the map after the last one.</summary>
    event Action? OnNextBonusLevel { add { } remove { } }
}
