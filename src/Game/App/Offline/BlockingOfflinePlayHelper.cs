namespace Zorvane.Scripts.Helpers;

/// <summary>
/// Blocks new games while the player is offline if too many recent games were started offline. Saved games can always
/// be continued.
/// </summary>
public sealed class BlockingOfflinePlayHelper(
    ISavedValue<GameStateVexo> classicGame, LazyInject<IZorvaneNavigation> navigation)
{
    /// <summary>The maximum number of games in the history.</summary>
    const int HistorySize = 1000;

    // The values in the history, which contains one for each new game.
    const int Offline = 1;
    const int Online = 0;

    public static bool IsPlayerOffline => Device.Network == Network.None;

    /// <summary>
    /// Returns whether a game may start. If it is blocked, asks the player to connect to the internet first. A new game
    /// that may start is added to the history.
    /// </summary>
    public async Task<bool> CheckBlockingOfflinePlay(GameIntent intent)
    {
        if (NeedShowBlockingOfflinePlayPopup(intent))
        {
            var mode = intent.Info?.GameLogicComponentsProvider.GameMode() ?? GameLogic.GameMode.Classic;
            var answer = await ShowBlockingOfflinePlayPopup(intent.ScreenName, mode);
            if (!answer.CanPlay) return false;
        }

        if (intent.NewGame) RecordHistory();
        return true;
    }

    /// <summary>
    /// Returns whether the game is blocked. Also sets <see cref="GameIntent.NewGame"/> if there is no saved game to
    /// continue.
    /// </summary>
    public bool NeedShowBlockingOfflinePlayPopup(GameIntent intent)
    {
        intent.CheckGameIntentLoadState(classicGame.Value!.IsActiveState());
        var (isBlocked, reason) = EvaluateRule(intent.NewGame);
        Log(reason);
        return isBlocked;
    }

    /// <summary>Shows the popup and waits until it closes. The returned intent contains the result.</summary>
    public async Task<BlockingOfflinePlayPopupIntent> ShowBlockingOfflinePlayPopup(
        string screenName, GameLogic.GameMode mode)
    {
        var isRegistered = !string.IsNullOrEmpty(SDK.GameServer.Token());
        var intent = new BlockingOfflinePlayPopupIntent(screenName, mode, InitCallCompleted: isRegistered);

        // A deep link may have requested this game while the popup was still open for another one.
        foreach (var earlier in navigation.Value!.Stack.OfType<BlockingOfflinePlayPopup>().ToArray()) earlier.Close();

        var popup = navigation.Value.Push<BlockingOfflinePlayPopup, BlockingOfflinePlayPopupIntent>(
            intent, animated: true);
        await popup.CloseTask;
        return intent;
    }

    /// <summary>Adds a new game to the start of the history.</summary>
    public void RecordHistory()
    {
        var isOffline = IsPlayerOffline;
        SavesManager.GamesOfflineHistory.ChangeValue(history =>
        {
            history.Insert(0, isOffline ? Offline : Online);
            var excess = history.Count - HistorySize;
            if (excess > 0) history.RemoveRange(HistorySize, excess);
        });
        Log($"Added new history report, is offline game: {isOffline}");
    }

    static (bool IsBlocked, string Reason) EvaluateRule(bool isNewGame)
    {
        if (DebugOptions.DisableOfflineGamesRule) return (false, "Debug rule to always allow play a game.");
        if (!isNewGame) return NoPopup("user continue old game.");
        if (!IsPlayerOffline) return NoPopup("user is online.");
        if (ZorvaneConfig.OfflineGames is not { } rule) return NoPopup("empty config for popup.");
        if (rule is { Period: 0, Threshold: 0 })
        {
            return NoPopup("config params is zeros, params: "
                + $"OfflineGamePeriod = {rule.Period}, OfflineGameThreshold = {rule.Threshold}.");
        }

        List<int> recentGames = [.. SavesManager.GamesOfflineHistory.Value!.Take(rule.Period)];
        if (recentGames.Count == 0) return NoPopup("empty games history!");
        if (SDK.Settings.DebugLogsEnabled) Log($"History for period = {string.Concat(recentGames)}");

        var offlineCount = recentGames.Count(static game => game == Offline);
        var isBlocked = offlineCount >= rule.Threshold;
        var comparison = isBlocked ? ">=" : "<";
        var details = $"params: offline_games_played_count = {offlineCount}, "
            + $"offline_game_threshold = {rule.Threshold}, "
            + $"offline_games_played_count {comparison} offline_game_threshold.";
        return isBlocked
            ? (true, $"Need to show offline popup, {details}")
            : NoPopup($"not too much offline games, {details}");

        static (bool, string) NoPopup(string reason) => (false, $"Can't show popup, reason: {reason}");
    }

    internal static void Log(string line) => ZorvaneLogger.Log(line, ZorvaneLogger.Context.BlockingOfflinePlay);
}
