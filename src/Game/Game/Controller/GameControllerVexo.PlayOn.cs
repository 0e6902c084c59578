using System.Collections;

// Clearing patterns of cells, continuing after a loss ("play on"), and the ad at the end of a game.
public sealed partial class GameControllerVexo
{
    const string PlayOnInputKey = "play_on";

    Routine? playOnFlow;
    bool hasBegun;

    /// <summary>Clears a pattern of cells. Each cell with a tile scores one point, and the streak ends.</summary>
    public void ClearTheRegion(Coord startCellCoords, string layoutType, LayoutConfigType configType)
    {
        var cells = GetExistingCells(startCellCoords, layoutType, configType);
        var score = new ScoreChanging(clearsScoreMultiplier: 1, remoteConfig)
        {
            ExtraPoints = cells.Count(HasTile),
            IsPowerUpUsed = true,
        };
        var start = tilesGrid.GetGlobalByCoords(startCellCoords);
        ClearAndScore(score, start, cells, fieldController.DisableSocketsHints);
    }

    bool HasTile(Coord cell) => fieldController.GetSocket(cell) is { Tile: not null } or { OverlayTile: not null };

    /// <summary>
    /// Stores a play-on in the saved game. It starts at the next <see cref="CheckStep"/>, or when the game is next
    /// shown.
    /// </summary>
    public void AddPlayOnUseToGameState(string screenName, string source, int placeableBankCount)
    {
        var state = GetState()!;
        state.AvailableToPlay = true;
        state.PlayOnCountOfActivations++;
        state.placeableBankCount = placeableBankCount;

        var playOn = GameLogicProvider.PlayOnPowerUp();
        state.PendingPlayOnData = playOn.CreatePlayOnData(BoardBounds, GameIntent, screenName, source, cycle.AfterShop);
        gameState.Save();
    }

    public void PlayOnUseAttempt(bool wentToShop) => cycle.AfterShop = wentToShop;

    /// <summary>When the game is shown, starts a pending play-on if play has begun.</summary>
    protected override void OnEnabled() => ShowPendingPlayOn();

    /// <summary>
    /// Interrupts a running play-on. It remains in the save and starts again when the game is next shown.
    /// </summary>
    protected override void OnDisabled() => Stop(playOnFlow);

    /// <summary>
    /// Starts a pending play-on if play has begun, the game is visible and the play-on is not running yet.
    /// </summary>
    /// <returns>Whether a play-on is pending.</returns>
    bool ShowPendingPlayOn()
    {
        if (GetState()?.PendingPlayOnData is null) return false;

        var canStart = hasBegun && Object.ActiveInHierarchy;
        var isRunning = playOnFlow is { IsRunning: true };
        if (canStart && !isRunning) playOnFlow = Run(ShowPlayOnFlow());
        return true;
    }

    /// <summary>
    /// Carries out a play-on and deals the next bank. Because this can block input for several seconds, it waits until
    /// the game screen is on top of the screen stack. Input is unblocked even if the routine is stopped early.
    /// </summary>
    IEnumerator ShowPlayOnFlow()
    {
        yield return Wait.Until(() => screen.IsActive());

        var state = GetState()!;
        var data = state.PendingPlayOnData!.Value;
        var cells = GetExistingCells(data.Target, data.LayoutType, LayoutConfigType.PlayOn);
        ZorvaneLogger.Log(
            $"Cell coords: {data.Target}, coords to collect: {{ {string.Join(",", cells)} }}",
            ZorvaneLogger.Context.PlayOn);

        var navigation = screen.Navigation;
        navigation.DisableInput(PlayOnInputKey);
        try
        {
            SetFieldAnimatorsState(true);
            gameScreenBottomContainer.RestoreFiguresView();
            fieldController.ResetSocketMaterials();
            foreach (var button in buttonsToHideOnGameEnd) button.Interactable = false;

            if (GameLogicProvider.PlayOnPowerUp().Config.PlayOnType == PlayOnType.Rocket)
            {
                if (rocketAnimationHelper.Alive())
                {
                    yield return rocketAnimationHelper.PlayRocketAnimation(
                        on => fieldController.SetMultipleSocketHighlights(cells, on));
                }
                ClearTheRegion(data.Target, data.LayoutType, LayoutConfigType.PlayOn);
            }
            ContinueAfterPlayOn(state, data);
        }
        finally
        {
            foreach (var button in buttonsToHideOnGameEnd) button.Interactable = true;
            navigation.EnableInput(PlayOnInputKey);
        }
        if (state.IsActiveState()) screen.StartShowingBanner();
    }

    /// <summary>
    /// Continues the game with a new bank. From here on, the play-on is treated as used. If the app is closed before
    /// this, it starts again when the game is resumed.
    /// </summary>
    void ContinueAfterPlayOn(GameStateVexo state, PlayOnData data)
    {
        GameLevelStatsManager.Instance.SetGameContinued(GameLogicProvider.GetLevelId());
        GameRewardsController.RemovePendingGameModeReward(CurrentGameMode);
        GameLogicProvider.PlayOnPowerUp().Analytics.LogPlayOnPowerUpUsed(data.AnalyticsData);
        cycle.AfterShop = data.AnalyticsData.MadePurchaseInShop;

        state.PendingPlayOnData = null;
        FinalResult = null;
        SpawnNewFigures();

        // Start the round before calling CheckStep, which ends it if the rocket has won the level.
        cycle.GameStartLogged = false;
        cycle.GameStartAfterPlayOn = true;
        StartRound();
        CheckStep();
    }

    /// <summary>
    /// Records the coin reward if coins are awarded for ads, and an ad from the ad network was shown.
    /// </summary>
    public void TryAddPendingRewardOnInterstitialAd(AdShowResultExtended result)
    {
        if (result.ShowType == AdShowType.Real && FinalResult is { } final)
        {
            GameRewardsController.AddPendingGameModeReward(CurrentGameMode, final, AwardMoment.OnAdWatched);
        }
    }

    /// <summary>Shows an interstitial ad at the end of a game, if one is due.</summary>
    public Task<AdShowResultExtended> ShowEndGameFlowInterstitialAsync(
        string placement, IReadOnlyDictionary<string, string>? customAnalyticsParams = null)
    {
        var completion = new TaskCompletionSource<AdShowResultExtended>();
        ads.ShowInterstitialWithExtendedResult(placement, Complete, customAnalyticsParams);
        return completion.Task;

        void Complete(AdShowResultExtended result)
        {
            // The player must be able to continue even if adding the reward fails.
            Log.Guard(() => TryAddPendingRewardOnInterstitialAd(result));
            completion.TrySetResult(result);
        }
    }

    /// <summary>Returns the cells of a pattern, without those that do not exist on the board.</summary>
    List<Coord> GetExistingCells(Coord around, string layoutType, LayoutConfigType configType)
    {
        var cells = layoutConfigProvider.GetCollectCoords(around, BoardBounds, layoutType, configType);
        return [.. cells.Where(boardModel.BoardConfig.HasCell)];
    }
}
