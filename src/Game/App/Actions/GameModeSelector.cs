namespace Zorvane.Scripts.Managers;

/// <summary>Chooses a game mode for a feature that supports several, and opens a game in that mode.</summary>
public interface IGameModeSelector
{
    /// <summary>
    /// Opens a game in one of the given modes, preferably that of the last game. If none of them is playable, opens the
    /// lobby tab of one of them. If no modes are given, opens a classic game.
    /// </summary>
    void OpenGame(string screenName, IEnumerable<GameLogic.GameMode> preferredGameModes);
    /// <summary>
    /// Opens a game in a mode that counts towards the current collection event, if any such mode is playable.
    /// </summary>
    void OpenCollectionEventGame(string screenName);
    bool CanOpenCollectionEventGame();
    IEnumerable<GameLogic.GameMode> CollectionEventGameModes { get; }
}

/// <inheritdoc/>
public sealed class GameModeSelector(
    ISavedValue<LastGameInfo> lastGameInfo,
    IDailyChallengeManager dailyChallenge,
    IJourneyManager journey,
    IZorvaneNavigation navigation,
    ClassicGameUtil classicGames,
    ICollectionEventsManager collectionEvents) : IGameModeSelector
{
    readonly Random random = new();

    public IEnumerable<GameLogic.GameMode> CollectionEventGameModes
    {
        get
        {
            if (collectionEvents.GetFirstAvailableEvent() is not { } current) return [];

            return Enum.GetValues<GameLogic.GameMode>()
                .Where(mode => ModeRequirementChecker.IsAvailable(mode, current.Config.AvailableModes));
        }
    }

    public void OpenGame(string screenName, IEnumerable<GameLogic.GameMode> preferredGameModes) =>
        OpenMode(screenName, DetermineGameModeToOpen([.. preferredGameModes]));

    public void OpenCollectionEventGame(string screenName)
    {
        if (CanOpenCollectionEventGame()) OpenGame(screenName, CollectionEventGameModes);
    }

    public bool CanOpenCollectionEventGame() => CollectionEventGameModes.Any(GameCanBePlayedForSelectedMode);

    GameLogic.GameMode DetermineGameModeToOpen(IReadOnlyList<GameLogic.GameMode> available)
    {
        if (available.Count == 0)
        {
            Log("No Available game modes were found: chose Classic Mode");
            return GameLogic.GameMode.Classic;
        }
        if (available is [var only])
        {
            Log($"Only one game mode available, chose ({only})");
            return only;
        }

        List<GameLogic.GameMode> playable = [.. available.Where(GameCanBePlayedForSelectedMode)];
        var last = GetLastGameMode();
        Log($"Playable game modes ({playable.Count}): {string.Join(',', playable)}");
        if (playable.Contains(last))
        {
            Log($"Selecting last opened game mode: {last}");
            return last;
        }

        Log($"Last game mode was ({last}) which didn't meet requirements "
            + $"(Available: {available.Contains(last)}, Playable: False)");
        return ChooseRandomly(playable, available);
    }

    /// <summary>Returns the mode of the last game. Bonus levels count as journey levels.</summary>
    GameLogic.GameMode GetLastGameMode()
    {
        var last = lastGameInfo.Value!.GameMode;
        if (!CollectionEventsModeRedirectionProvider.TryGetRedirection(last, out var target)) return last;

        Log($"Last opened game mode {last} got redirected into {target}");
        return target;
    }

    /// <summary>Returns one of the playable modes or, if there are none, one of the available ones.</summary>
    GameLogic.GameMode ChooseRandomly(
        IReadOnlyList<GameLogic.GameMode> playable, IReadOnlyList<GameLogic.GameMode> available)
    {
        var candidates = playable.Count > 0 ? playable : available;
        var chosen = candidates[random.Next(candidates.Count)];
        Log(playable.Count > 0
            ? $"Randomly selecting from ({playable.Count}) playable modes, chose ({chosen})"
            : $"No playable modes, randomly selected from ({available.Count}) available modes, chose: {chosen}");
        return chosen;
    }

    bool GameCanBePlayedForSelectedMode(GameLogic.GameMode gameMode) => gameMode switch
    {
        GameLogic.GameMode.Classic => true,
        GameLogic.GameMode.DailyChallenge => dailyChallenge.DailyChallangeAvailableToday(),
        GameLogic.GameMode.Journey => IsJourneyPlayable(),
        _ => throw new ArgumentOutOfRangeException(nameof(gameMode), gameMode, "Unsupported game mode"),
    };

    bool IsJourneyPlayable() =>
        journey.IsEventActive() && journey.IsEventPlayableByConditions(out var isCompleted) && !isCompleted;

    void OpenMode(string screenName, GameLogic.GameMode selectedGameMode)
    {
        var isPlayable = GameCanBePlayedForSelectedMode(selectedGameMode);
        switch (selectedGameMode)
        {
            case GameLogic.GameMode.Classic:
                classicGames.OpenGame(newGame: false, screenName);
                break;
            case GameLogic.GameMode.DailyChallenge when isPlayable:
                dailyChallenge.OpenGame(
                    Time.Local.Date,
                    screenName,
                    highScoreWasBeatenInPreviousGame: false,
                    skipBlockOfflineCheck: false,
                    skipPopups: false);
                break;
            case GameLogic.GameMode.Journey when isPlayable:
                journey.SeeSurfacingPopupForActiveEvent();
                journey.OpenNextGame(screenName, cancelIfBlockingOfflineMatch: false, placement: "");
                break;
            default:
                var isJourney = selectedGameMode == GameLogic.GameMode.Journey;
                var tab = isJourney ? LobbyScreen.ProgressionEvent : LobbyScreen.Daily;
                navigation.PushLobby(fade: false, tab, animated: true, source: "", skipPopups: false);
                break;
        }
    }

    static void Log(string line) =>
        ZorvaneLogger.Log(line, ZorvaneLogger.Context.Game, ZorvaneLogger.Context.GameModeSelection);
}
