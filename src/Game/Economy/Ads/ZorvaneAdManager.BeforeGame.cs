namespace Zorvane.Scripts.Managers.Ads;

// Ads before a game opens.
public sealed partial class ZorvaneAdManager
{
    readonly PrefsValue<string> abandonedTime = new("GameAdAbandonedTime", "");

    public void SetGameAdAbandonedFlag(bool abandoned)
    {
        if (!abandoned)
        {
            abandonedTime.Value = "";
            return;
        }

        PrefsEx.SetDateTime(abandonedTime.PrefsKey, Time.Utc);
        Prefs.SaveSoon();
    }

    public async Task ShowInterstitialsBeforeGameOpen(
        GameIntent intent, string? placement, Action<AdShowResultExtended>? completed)
    {
        // A player who comes directly from a game or its result screen did not skip the ad that follows the game.
        if (intent.ScreenName is ScreenNames.GameEndScreen or ScreenNames.GameScreen) SetGameAdAbandonedFlag(false);

        if (abandonedTime.Value.Length > 0)
        {
            var abandonTime = PrefsEx.GetDateTime(abandonedTime.PrefsKey, default);
            var isRecent = (Time.Utc - abandonTime).TotalMinutes < MinutesBeforeAdAbandonReset;
            if (isRecent) await Show(ZorvaneAdPlacements.GameAdAfterAbandon);
            SetGameAdAbandonedFlag(false);
        }

        if (!string.IsNullOrEmpty(placement) && !IsAdFreeLobbyStart(intent, placement)) await Show(placement);

        Task Show(string place) => ShowInterstitialWithExtendedResult(place, completed).ShowResult.Task;
    }

    /// <summary>
    /// Whether a game opens from the lobby without the usual ad. This applies to classic games, unless the player
    /// starts a new game although the previous one could still be continued.
    /// </summary>
    bool IsAdFreeLobbyStart(GameIntent intent, string placement)
    {
        if (placement != ZorvaneAdPlacements.GameStartFromLobby || !IsClassic(intent)) return false;

        var abandonsGame = intent.NewGame && classicGame.Value!.IsActiveState();
        return !abandonsGame;
    }

    static bool IsClassic(GameIntent intent)
    {
        var mode = intent.Info?.GameLogicComponentsProvider.GameMode() ?? GameLogic.GameMode.Classic;
        return mode == GameLogic.GameMode.Classic;
    }
}
