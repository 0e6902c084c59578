// What follows a move: a bought continue, the end of the game, the next bank, and the save.
public sealed partial class GameControllerVexo
{
    public void CheckStep()
    {
        if (ShowPendingPlayOn()) return;
        CheckGameIsCompleted();
        if (FigureBank.IsAllFiguresEmpty()) SpawnNewFigures();
        else if (!IsTutorial) FigureBank.RefreshFigureStates();
        StateSave();
    }

    /// <summary>
    /// Decides whether the game is over. A won game counts as won even if no figure fits any more, and nothing is lost before the next bank
    /// is dealt.
    /// </summary>
    void CheckGameIsCompleted()
    {
        var isWon = debugWin ?? (winProcessors.Count > 0 && winProcessors.TrueForAll(IsMet));
        var isLost = !isWon && (debugWin == false || (!FigureBank.IsAllFiguresEmpty() && !FigureBank.IsAnyFigurePlaceable()));
        FinalResult = isWon ? new(this, GameEndReason.Win) : isLost ? new(this, GameEndReason.Lose) : null;
        if (FinalResult is null) return;
        GameIntent.LastGameResult = FinalResult;
        GameTimerStateChange(false);
        SetGameResult(FinalResult);
    }

    /// <summary>A rule that fails is not met: the game can still be lost.</summary>
    bool IsMet(AbstractWinProcessor rule)
    {
        var isMet = false;
        Log.Guard(() => isMet = rule.IsWinRequirementsMet(GetState()!));
        return isMet;
    }

    /// <summary>Ends the game. Its end is announced even if something that counts or rewards it fails.</summary>
    void SetGameResult(GameFinalResult result)
    {
        // A program that is killed now has either ended the game and given what it was played for, or neither.
        DocumentFile.KeepTogether();
        var state = GetState()!;
        Log.Guard(() =>
        {
            if (CurrentGameMode == GameLogic.GameMode.Classic && state.HasGameStarted) gameplayAnalytics.LoggingScoreReachedEvent(Score);
            gameplayAnalytics.LoggingGameEnd(result);
        });
        state.AvailableToPlay = false;
        Log.Guard(() => gameState.Save());
        if (IsHighScoresRecorded()) Log.Guard(static () => SavesManager.UserInfo.ChangeValue(static user => user.CountOfGames++));
        GameInfo.ProcessGameFinal(result);
        GameCycleEvents.RaiseGameOver(result);
        signals.Fire(new GameEndedSignal(GameLogicProvider.GetLevelId(), result));
    }

    void SpawnNewFigures()
    {
        FigureBank.SpawnNextFigureBank(figureItemProvider.GetFigureItems(FigureBank.BankNumber), GetUncollectedTilesIds());
        if (Initialized) ShowNewFigures();
        else gameScreenBottomContainer.RestoreFiguresView();
    }

    /// <summary>The first figures of a game come when the player can see it: with the board, or at the latest with the game.</summary>
    public void ShowFirstFigures()
    {
        if (!gameScreenBottomContainer.IsShown) ShowNewFigures();
    }

    void ShowNewFigures()
    {
        gameScreenBottomContainer.ShowFigureContainers();
        onFigureSpawn.Invoke();
    }

    /// <summary>The goal tiles still to collect; none in games without such a goal.</summary>
    List<int> GetUncollectedTilesIds() =>
        winProcessors.OfType<TilesCollectWinProcessor>().FirstOrDefault()?.GetTileIdsForConditionsLeft(GetState()!).ToList() ?? [];

    /// <summary>Writes everything needed to go on with this game; the scripted scenes are never saved.</summary>
    public void StateSave()
    {
        if (IsTutorial || GetState() is not { } state) return;
        state.BoardId = boardModel.BoardConfig.BoardId;
        state.SetField(fieldController.GetFieldData());
        state.SetFigures(FigureBank.GetSaveData());
        state.SaveRandomState(gameRandomGenerator);
        state.GameLength = gameTimer?.GetTime() ?? state.GameLength;
        ZorvaneLogger.Log($"Game state changed. GameLenght {state.GameLength}");
        gameState.Save();
    }

    /// <summary>Whether a move may show a badge; without settings none does but for a new best score.</summary>
    public bool AreBadgesEnabled(ScoreChanging scoreChanging)
    {
        if (scoreChanging.BeatenScoreType != ScoreInfo.ScoreType.None) return true;
        if (!scoreChanging.IsCombo && !scoreChanging.IsStreak) return false;
        if (scoreChanging.BadgesConfig?.Badges is not { } badges) return false;
        return (CurrentGameMode == GameLogic.GameMode.Classic && badges.Classic) || CurrentScoreMode switch
        {
            GameLogic.ScoreMode.TargetScore => badges.TargetScore,
            GameLogic.ScoreMode.TilesCollect => badges.MultiCollect,
            _ => false,
        };
    }

    /// <summary>Ends the game as a tester wants it.</summary>
    public void DebugEndGame(bool win)
    {
        debugWin = win;
        CheckStep();
        debugWin = null;
    }
}
