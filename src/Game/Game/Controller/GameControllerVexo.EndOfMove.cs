// What happens at the end of a move, such as ending the game, dealing the next bank and saving.
public sealed partial class GameControllerVexo
{
    /// <summary>Ends the game if it is decided, and deals the next bank if the current one is used up.</summary>
    public void CheckStep() => FinishMove(forcedEnd: null);

    /// <summary>Forces a win or a loss for testing.</summary>
    public void DebugEndGame(bool win) => FinishMove(forcedEnd: win ? GameEndReason.Win : GameEndReason.Lose);

    void FinishMove(GameEndReason? forcedEnd)
    {
        if (ShowPendingPlayOn()) return;

        var end = forcedEnd ?? GetEndReason();
        FinalResult = end is { } reason ? new(this, reason) : null;
        if (FinalResult is not null) EndGame(FinalResult);

        // Also prepare the next move if the game is over, because the player may continue it.
        if (FigureBank.IsAllFiguresEmpty()) SpawnNewFigures();
        else if (!IsTutorial) FigureBank.RefreshFigureStates();   // a tutorial decides itself which figures are active
        StateSave();
    }

    /// <summary>
    /// Returns how the game has ended, or null if it continues. A win takes precedence even if no figure fits.
    /// </summary>
    GameEndReason? GetEndReason()
    {
        var isWon = winProcessors.Count > 0 && winProcessors.TrueForAll(IsMet);
        if (isWon) return GameEndReason.Win;

        // An empty bank does not count as a loss, because the next figures may fit.
        var isLost = !FigureBank.IsAllFiguresEmpty() && !FigureBank.IsAnyFigurePlaceable();
        return isLost ? GameEndReason.Lose : null;
    }

    /// <summary>
    /// Returns whether a win rule is met. A rule that throws is treated as not met, so that the game can still be lost.
    /// </summary>
    bool IsMet(AbstractWinProcessor rule)
    {
        var isMet = false;
        Log.Guard(() => isMet = rule.IsWinRequirementsMet(GetState()!));
        return isMet;
    }

    /// <summary>Ends the game and notifies all listeners, even if saving the result fails.</summary>
    void EndGame(GameFinalResult result)
    {
        GameIntent.LastGameResult = result;
        GameTimerStateChange(false);

        // Save the result and its rewards atomically, so that a killed process cannot store one without the other.
        AtomicSave.Begin();

        var state = GetState()!;
        Log.Guard(() => LogGameEnd(state, result));
        state.AvailableToPlay = false;
        Log.Guard(() => gameState.Save());
        if (IsHighScoresRecorded()) Log.Guard(CountFinishedGame);

        GameInfo.ProcessGameFinal(result);
        GameCycleEvents.RaiseGameOver(result);
        signals.Fire(new GameEndedSignal(GameLogicProvider.GetLevelId(), result));
    }

    void LogGameEnd(GameStateVexo state, GameFinalResult result)
    {
        var isClassic = CurrentGameMode == GameLogic.GameMode.Classic;
        if (isClassic && state.HasGameStarted) gameplayAnalytics.LoggingScoreReachedEvent(Score);
        gameplayAnalytics.LoggingGameEnd(result);
    }

    static void CountFinishedGame() => SavesManager.UserInfo.ChangeValue(static user => user.CountOfGames++);

    void SpawnNewFigures()
    {
        DealFigures();
        ShowNewFigures();
    }

    void DealFigures()
    {
        var figures = figureItemProvider.GetFigureItems(FigureBank.BankNumber);
        FigureBank.SpawnNextFigureBank(figures, GetUncollectedTilesIds());
    }

    /// <summary>Shows the bank when the game opens, unless it is already visible.</summary>
    public void ShowFirstFigures()
    {
        if (!gameScreenBottomContainer.AreSlotsVisible) ShowNewFigures();
    }

    void ShowNewFigures()
    {
        gameScreenBottomContainer.ShowFigureContainers();
        onFigureSpawn.Invoke();
    }

    /// <summary>
    /// Returns the ids of the tiles that the player still has to collect. Empty if the game has no such goal.
    /// </summary>
    List<int> GetUncollectedTilesIds()
    {
        var goal = winProcessors.OfType<TilesCollectWinProcessor>().FirstOrDefault();
        return goal?.GetTileIdsForConditionsLeft(GetState()!).ToList() ?? [];
    }

    /// <summary>Saves the state of the game. Does nothing in tutorials.</summary>
    public void StateSave()
    {
        if (IsTutorial || GetState() is not { } state) return;

        state.BoardId = boardModel.BoardConfig.BoardId;
        state.SetField(fieldController.GetFieldData());
        state.SetFigures(FigureBank.GetSaveData());
        state.SaveRandomState(gameRandomGenerator);
        state.GameLength = gameTimer?.GetTime() ?? state.GameLength;

        // "Length" is misspelled, as in the logs of earlier versions.
        ZorvaneLogger.Log($"Game state changed. GameLenght {state.GameLength}");
        gameState.Save();
    }

    /// <summary>
    /// Returns whether a move may show a badge. Badges for best scores are always allowed; others depend on the config.
    /// </summary>
    public bool AreBadgesEnabled(ScoreChanging scoreChanging)
    {
        if (scoreChanging.BeatenScoreType != ScoreInfo.ScoreType.None) return true;
        if (!scoreChanging.IsCombo && !scoreChanging.IsStreak) return false;
        if (scoreChanging.BadgesConfig?.Badges is not { } badges) return false;

        if (CurrentGameMode == GameLogic.GameMode.Classic && badges.Classic) return true;
        return CurrentScoreMode switch
        {
            GameLogic.ScoreMode.TargetScore => badges.TargetScore,
            GameLogic.ScoreMode.TilesCollect => badges.MultiCollect,
            _ => false,
        };
    }
}
