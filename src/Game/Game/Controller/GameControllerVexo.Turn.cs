using System.Collections;
using System.Numerics;

// One move: dragging a figure over the board, placing it, clearing the regions it completes, and scoring.
public sealed partial class GameControllerVexo
{
    const int SparksPerTile = 2;
    /// <summary>How long the effects of a clear are considered to last, in seconds.</summary>
    const float MaxClearSeconds = 2;

    float clearedAt = float.NegativeInfinity;

    /// <summary>Whether the effects of the last clear may still be visible.</summary>
    public bool IsClearing => Time.Now < clearedAt + MaxClearSeconds;

    void OnFigureDraggingChange(FigureController figure, bool beingDragged)
    {
        if (beingDragged)
        {
            figure.Object.Parent?.MoveLast();   // draws the figure above the other slots
            onFigurePickedUp.Invoke();
            return;
        }

        ResetLastTargetedCoords();
        fieldController.DisableSocketsHighLights();
    }

    /// <summary>
    /// When the target cell changes, highlights where the figure would land and which regions it would clear.
    /// </summary>
    void OnFigureDragging(FigureController figure)
    {
        var target = GetTargetCoords(figure);
        if (target == lastTargetedCoords) return;

        lastTargetedCoords = target;

        using var _ = Borrow.List<Coord>(out var cellsToClear);
        using var __ = Borrow.List<Coord>(out var figureCells);
        if (figure.FigureItem is { } item && fieldController.TryFillPlaceFigure(figureCells, item, target))
        {
            using var ___ = Borrow.List<SocketData>(out var figureContents);
            item.LoadSocketsDataOrderedByRotation(figureContents);
            fieldController.CheckFieldMatches(cellsToClear, figureCells, figureContents, result: null);
        }

        fieldController.DisableSocketsHighLights();
        UpdateHighlightedCells(cellsToClear, figureCells, figure, target);
    }

    /// <summary>
    /// Returns the cell coordinates of the figure's lower left corner, which can be outside the board.
    /// </summary>
    Coord GetTargetCoords(FigureController figure)
    {
        var coords = tilesGrid.GetCoordsByGlobal(figure.GetMinimumCoordinate());
        return new((int)MathF.Round(coords.X), (int)MathF.Round(coords.Y));
    }

    void UpdateHighlightedCells(
        List<Coord> cellsToClear, List<Coord> figureCells, FigureController figure, Coord target)
    {
        figure.DisableHighlight();
        foreach (var cell in figureCells)
        {
            var isFree = fieldController.GetSocket(cell) is { IsOccupied: false };
            fieldController.SetSingleSocketHighlight(cell, isFree);
        }

        using var _ = Borrow.List<Coord>(out var figureCellsToClear);
        foreach (var cell in cellsToClear)
        {
            if (figureCells.Contains(cell)) figureCellsToClear.Add(cell);
        }
        figure.HighlightSockets(figureCellsToClear, target);
        fieldController.SetMultipleSocketHighlights(cellsToClear, true);
    }

    /// <summary>Places the released figure, or puts it back into the bank if it does not fit there.</summary>
    void OnFigureReleased(FigureController figure)
    {
        var target = lastTargetedCoords;
        using var _ = Borrow.List<Coord>(out var cells);
        if (!figure.WasDragged
            || figure.FigureItem is not { } item
            || !fieldController.TryFillPlaceFigure(cells, item, target))
        {
            ReturnFigure(figure);
            return;
        }
        if (!TryHandleTutorialMove(cells, figure)) return;

        figure.PlayPlaceAnimation();
        if (figure.CreateRotateIconClone(tilesGrid.Object) is { } token) fieldUIElements.Add(token);

        var dropPosition = fieldController.PlaceFigureToField(figure, target);
        var isMisplaced = !figure.IsEmpty;
        if (isMisplaced)
        {
            // In a shape-fill game, a figure in the wrong place can still be moved, and does not count as a move.
            CheckStep();
            StartRound();
            return;
        }

        CountMove();
        StartRound();
        // Count the move before it can end the game, because the number of placed figures is logged then.
        Log.Guard(gameplayAnalytics.LoggingStepTimerReset);
        item.Value = "";   // marks the slot as empty in the bank
        OnFigureLeftBank?.Invoke(figure);
        UpdateStateAfterFigureWasPlaced(dropPosition, cells, figure);
        fieldController.DisableSocketsHighLights();
        OnFigurePlacement?.Invoke();
    }

    void CountMove()
    {
        GetState()!.Moves++;
        GameCycleEvents.RaiseMoveCountUpdated(GetState()!.Moves);
    }

    void ReturnFigure(FigureController figure)
    {
        figure.ReturnFigureToFigureBank();
        onFigureReturnedToPool.Invoke();
    }

    /// <summary>
    /// Returns whether the move is allowed. If a tutorial lesson is waiting for a move, either advances the lesson or
    /// puts the figure back into the bank.
    /// </summary>
    bool TryHandleTutorialMove(List<Coord> cells, FigureController figure)
    {
        if (!tutorial.IsMoveActive) return true;

        if (!tutorial.CheckMove(cells, figure))
        {
            ReturnFigure(figure);
            fieldController.DisableSocketsHighLights();
            return false;
        }

        var isLessonComplete = !tutorial.IsMoveActive;
        if (isLessonComplete)
        {
            streakCounter.Value = 0;
            tutorial.FinishTutorial();
        }
        return true;
    }

    /// <summary>Clears completed regions and updates the score after a placement.</summary>
    /// <param name="figureController">The figure that was placed; null if the tile did not come from the bank.</param>
    public void UpdateStateAfterFigureWasPlaced(
        Vector3 placingPosition, List<Coord> coords, FigureController? figureController)
    {
        var score = scoringController.CreateScoreChanging();
        score.Placing = coords.Count;
        SortFieldCells();

        using var _ = Borrow.List<Coord>(out var cellsToClear);
        fieldController.CheckFieldMatches(cellsToClear, tileCoords: null, socketDataSorted: null, score);
        // Even if this fails, the next figures must be dealt and a finished game must end.
        Log.Guard(() => ClearAndScore(score, placingPosition, cellsToClear));

        // A lesson of the tutorial ends after its last move, not by the rules of a game.
        if (!IsTutorial)
        {
            signals.Fire(new MoveFinishedSignal(GameLogicProvider.GetLevelId(), score));
            CheckStep();
        }
        if (figureController.Alive()) figureController.ReturnFigureToFigureBank();
    }

    /// <summary>Clears cells, passes the collected tiles to the game's rules, and updates the score.</summary>
    /// <param name="start">Where the wave of cleared tiles starts, in world space.</param>
    void ClearAndScore(
        ScoreChanging score, Vector3 start, IReadOnlyCollection<Coord> cells, Action? mergeAnimationEnded = null)
    {
        // Save the move and everything that depends on it atomically, so that a killed process cannot store only a
        // part.
        AtomicSave.Begin();

        var mergedTiles = new Dictionary<BaseTile, MergingTiles>();
        var sumOfPositions = Vector3.Zero;
        foreach (var cell in cells)
        {
            var position = fieldController.GetSocket(cell)!.Rectangle.WorldPosition;
            fieldController.MergeTilesInSocket(cell, mergedTiles, Vector3.DistanceSquared(position, start));
            sumOfPositions += position;
        }
        fieldController.CollectSockets(cells);
        ProcessMergedTiles(mergedTiles);

        var popupPosition = mergedTiles.Count > 0 ? sumOfPositions / cells.Count : start;
        if (score.IsPowerUpUsed) popupPosition = GetCenter(mergedTiles.Keys);
        UpdateStreak(score);
        AddScore(score, popupPosition);

        if (mergedTiles.Count > 0) clearedAt = Time.Now;
        Run(MergingAnimation(mergedTiles, mergeAnimationEnded));
        hapticFeedback.TriggerHapticFeedback(score);
        CloseUnneededLetterBoxes(animated: true);
    }

    /// <summary>Passes the cleared tiles to the game's rules, then notifies other features.</summary>
    void ProcessMergedTiles(Dictionary<BaseTile, MergingTiles> mergedTiles)
    {
        MergeTilesProcessorData[] data =
            [.. mergedTiles.Select(static entry => new MergeTilesProcessorData(entry.Key.GetData(), entry.Value))];
        foreach (var rule in mergeProcessors) Log.Guard(() => rule.MergeTiles(data, GetState()!));
        if (data.Length > 0) FireTilesCollected(data);
    }

    void FireTilesCollected(MergeTilesProcessorData[] data)
    {
        using var _ = Borrow.Map<int, int>(out var amounts);
        foreach (var (tile, merging) in data)
        {
            amounts[tile.Id] = amounts.GetValueOrDefault(tile.Id) + merging.CollectiblesAmount;
        }
        signals.Fire(new TilesCollectedSignal(GameLogicProvider.GetLevelId(), amounts));
    }

    Vector3 GetCenter(IEnumerable<BaseTile> tiles) =>
        positionsProvider.GetCenterBetweenPoints([.. tiles.Select(static tile => tile.Rectangle.WorldPosition)]);

    void UpdateStreak(ScoreChanging score)
    {
        if (!score.IsMatching)
        {
            streakCounter.Value = 0;
            return;
        }

        score.Streak = streakCounter.Value;
        score.Combos = score.Clearing - 1;
        streakCounter.Value++;
    }

    /// <summary>Adds the points of a move, presents them with a popup or a sound, and updates the records.</summary>
    void AddScore(ScoreChanging score, Vector3 popupPosition)
    {
        var state = GetState()!;
        state.Score += score.PointsSummary;
        score.BeatenScoreType = SavesManager.StatsInfo.Value.GetBeatenHighScoreType(state.Score);

        var hasEffect = scoringController.CheckAndPushScoringEffect(score, popupPosition);
        if (!hasEffect)
        {
            var sound = score.IsMatching ? onFigureClearedSound : onFigurePlacedSound;
            sound.Invoke();
        }
        if (!IsHighScoresRecorded()) return;

        SavesManager.StatsInfo.ChangeValue(stats =>
        {
            var beatenRecord = stats.CheckScoreAndSave(state.Score);
            RateUsManager.ConditionsForRateUsTrigger.HighScoreWasBeaten = beatenRecord != ScoreInfo.ScoreType.None;
            stats.TotalScoreInClassicMode += score.PointsSummary;
        });
    }

    /// <summary>
    /// Animates the cleared tiles, most of them in a wave that spreads out from where the clear started.
    /// </summary>
    IEnumerator MergingAnimation(Dictionary<BaseTile, MergingTiles> mergedTiles, Action? onEnded)
    {
        foreach (var (tile, merging) in mergedTiles)
        {
            if (!tile.HasInstantMergeAnimation) continue;
            tile.DoMergeAnimation(gameGoalsViewController, merging.CollectiblesAmount);
        }

        var isCombo = scoringController.LastScoreChanging is { IsCombo: true };
        var start = Time.Now;
        var tileWidth = tilesGrid.GetTileSizeGlobal().X;
        var wave = mergedTiles
            .Where(static entry => !entry.Key.HasInstantMergeAnimation)
            .OrderBy(static entry => entry.Value.DistanceSqr);
        foreach (var (tile, merging) in wave)
        {
            // Measure each delay from the start of the wave. Waits are rounded up to whole frames, and these errors
            // would add up otherwise.
            var delayFromStart = explodeTileDelay * MathF.Sqrt(merging.DistanceSqr) / tileWidth;
            var delay = start + delayFromStart - Time.Now;
            if (delay > 0) yield return Wait.Seconds(delay);
            if (!tile.Alive()) continue;

            tile.DoMergeAnimation(gameGoalsViewController, merging.CollectiblesAmount);
            if (isCombo) clearSparks.Emit(SparksPerTile, tile.Rectangle.WorldPosition);
        }

        gameGoalsViewController.TargetScoreSlider?.SetValue(Score);
        onEnded?.Invoke();
    }

    /// <summary>Closes letter boxes on the board that are not needed for any unfinished goal.</summary>
    void CloseUnneededLetterBoxes(bool animated) =>
        fieldController.SetTilesGoalReachedUIState(GetUncollectedTilesIds(), animated);
}
