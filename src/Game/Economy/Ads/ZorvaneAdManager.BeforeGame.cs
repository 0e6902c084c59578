namespace Zorvane.Scripts.Managers.Ads;

// The adverts that come before a game opens.
public sealed partial class ZorvaneAdManager
{
    readonly PrefsValue<string> abandonedTime = new("GameAdAbandonedTime", "");

    public void SetGameAdAbandonedFlag(bool abandoned)
    {
        if (!abandoned) abandonedTime.Value = "";
        else
        {
            PrefsEx.SetDateTime(abandonedTime.PrefsKey, Time.Utc);
            Prefs.SaveSoon();
        }
    }

    public async Task ShowInterstitialsBeforeGameOpen(GameIntent intent, string? placement, Action<AdShowResultExtended>? completed)
    {
        // A player who comes from a game or its result has not left a finished game without an advert.
        if (intent.ScreenName is ScreenNames.GameEndScreen or ScreenNames.GameScreen) SetGameAdAbandonedFlag(false);
        if (abandonedTime.Value.Length > 0)
        {
            var left = PrefsEx.GetDateTime(abandonedTime.PrefsKey, default);
            if ((Time.Utc - left).TotalMinutes < MinutesBeforeAdAbandonReset) await Show(ZorvaneAdPlacements.GameAdAfterAbandon);
            SetGameAdAbandonedFlag(false);
        }
        if (!string.IsNullOrEmpty(placement) && !IsLobbyWithoutLoss(intent, placement)) await Show(placement);

        Task Show(string place) => ShowInterstitialWithExtendedResult(place, completed).ShowResult.Task;
    }

    /// <summary>A classic game from the lobby has an advert only when it ends another one that still could be played.</summary>
    bool IsLobbyWithoutLoss(GameIntent intent, string placement) =>
        placement == ZorvaneAdPlacements.GameStartFromLobby && IsClassic(intent) && !(intent.NewGame && classicGame.Value!.IsActiveState());

    static bool IsClassic(GameIntent intent) =>
        (intent.Info?.GameLogicComponentsProvider.GameMode() ?? GameLogic.GameMode.Classic) == GameLogic.GameMode.Classic;
}
