using System.Collections;

// Clearing a pattern of cells, and going on after a loss.
public sealed partial class GameControllerVexo
{
    const string PlayOnInputKey = "play_on";

    Routine? playOnFlow;
    bool hasBegun;

    /// <summary>Clears a pattern around a cell as a power-up: its tiles count, the mode's multiplier and the streak do not.</summary>
    public void ClearTheRegion(Coord startCellCoords, string layoutType, LayoutConfigType configType)
    {
        var cells = GetExistingCells(startCellCoords, layoutType, configType);
        var score = new Zorvane.Scripts.Game.ScoreChanges.ScoreChanging(1, remoteConfig)
        {
            ExtraPoints = cells.Count(cell => fieldController.GetSocket(cell) is { Tile: not null } or { OverlayTile: not null }),
            IsPowerUpUsed = true,
        };
        CheckLines(score, tilesGrid.GetGlobalByCoords(startCellCoords), cells, fieldController.DisableSocketsHints);
    }

    /// <summary>Notes a bought continue; the next end-of-move step shows it.</summary>
    public void AddPlayOnUseToGameState(string screenName, string source, int placeableBankCount)
    {
        var state = GetState()!;
        state.AvailableToPlay = true;
        state.PlayOnCountOfActivations++;
        state.placeableBankCount = placeableBankCount;
        state.PendingPlayOnData =
            GameLogicProvider.PlayOnPowerUp().CreatePlayOnData(BoardBounds, GameIntent, screenName, source, cycle.AfterShop);
        gameState.Save();
    }

    public void PlayOnUseAttempt(bool wentToShop) => cycle.AfterShop = wentToShop;

    /// <summary>A continue that was bought on a page over the game, or cut short by one, begins when the board is seen again.</summary>
    protected override void OnEnabled() => ShowPendingPlayOn();

    /// <summary>A game that closes leaves its continue to the next one over the same save.</summary>
    protected override void OnDisabled() => Stop(playOnFlow);

    /// <summary>Begins a bought continue unless it is shown already. Before the game begins and while it is covered, it waits.</summary>
    /// <returns>Whether there is one.</returns>
    bool ShowPendingPlayOn()
    {
        if (GetState()?.PendingPlayOnData is null) return false;
        if (hasBegun && Object.ActiveInHierarchy && playOnFlow is not { IsRunning: true }) playOnFlow = Run(ShowPlayOnFlow());
        return true;
    }

    /// <summary>
    /// Shows a bought continue and deals the next bank, as soon as nothing lies above the board any more: it takes the input for seconds.
    /// However it ends, that is free again.
    /// </summary>
    IEnumerator ShowPlayOnFlow()
    {
        yield return Wait.Until(() => screen.IsActive());
        var state = GetState()!;
        var data = state.PendingPlayOnData!.Value;
        var cells = GetExistingCells(data.Target, data.LayoutType, LayoutConfigType.PlayOn);
        ZorvaneLogger.Log($"Cell coords: {data.Target}, coords to collect: {{ {string.Join(",", cells)} }}", ZorvaneLogger.Context.PlayOn);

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
                    yield return rocketAnimationHelper.PlayRocketAnimation(on => fieldController.SetMultipleSocketHighlights(cells, on));
                ClearTheRegion(data.Target, data.LayoutType, LayoutConfigType.PlayOn);
            }
            // From here on the continue is used up; until then it begins anew when the program was closed.
            GameLevelStatsManager.Instance.SetGameContinued(GameLogicProvider.GetLevelId());
            GameRewardsController.RemovePendingGameModeReward(CurrentGameMode);
            GameLogicProvider.PlayOnPowerUp().Analytics.LogPlayOnPowerUpUsed(data.AnalyticsData);
            cycle.AfterShop = data.AnalyticsData.MadePurchaseInShop;
            (state.PendingPlayOnData, FinalResult) = (null, null);
            SpawnNewFigures();
            // Before the board is checked: the rocket may have won the level.
            (cycle.GameStartLogged, cycle.GameStartAfterPlayOn) = (false, true);
            Log.Guard(gameplayAnalytics.LoggingStartGame);
            CheckStep();
        }
        finally
        {
            foreach (var button in buttonsToHideOnGameEnd) button.Interactable = true;
            navigation.EnableInput(PlayOnInputKey);
        }
        if (state.IsActiveState()) screen.StartShowingBanner();
    }

    /// <summary>An advert that follows a game earns the coins of its mode, where they are not paid for the game itself.</summary>
    public void TryAddPendingRewardOnInterstitialAd(AdShowResultExtended result)
    {
        if (result.ShowType == AdShowType.Real && FinalResult is { } final)
            GameRewardsController.AddPendingGameModeReward(CurrentGameMode, final, AwardMoment.OnAdWatched);
    }

    /// <summary>Shows the advert that follows a game.</summary>
    public Task<AdShowResultExtended> ShowEndGameFlowInterstitialAsync(
        string placement, IReadOnlyDictionary<string, string>? customAnalyticsParams = null)
    {
        var shown = new TaskCompletionSource<AdShowResultExtended>();
        ads.ShowInterstitialWithExtendedResult(placement, result =>
        {
            // Whatever becomes of the coins, the player is waiting to go on.
            Log.Guard(() => TryAddPendingRewardOnInterstitialAd(result));
            shown.TrySetResult(result);
        }, customAnalyticsParams);
        return shown.Task;
    }

    /// <summary>The cells of a pattern that the board has.</summary>
    List<Coord> GetExistingCells(Coord around, string layoutType, LayoutConfigType configType) =>
        [.. layoutConfigProvider.GetCollectCoords(around, BoardBounds, layoutType, configType).Where(boardModel.BoardConfig.HasCell)];
}
