using System.Web;
using Action = Zorvane.Scripts.Managers.ApplicationActionsManager.Action;

namespace Zorvane.Scripts.Managers;

/// <summary>Handles deep links into the game. The URL's "action" parameter names the action to run.</summary>
public sealed class ZorvaneDeeplinkManager : SingletonLazyCreator<ZorvaneDeeplinkManager>
{
    /// <summary>Starts handling links that are opened while the game is running.</summary>
    public void Initialize() => App.LinkOpened += url => RunOnMainThread.Execute(() => ProcessDeeplink(url));

    /// <summary>Runs the action of the deep link that launched the game. Returns false if no action was run.</summary>
    public bool ProcessDeeplinkOnAppStart() => ProcessDeeplink(App.LastLink);

    /// <summary>
    /// Runs the action of a link if the game knows it, otherwise opens the URL outside the game. The action is checked
    /// because web pages may have an "action" parameter of their own.
    /// </summary>
    public void Follow(string url, IUrlOpener urlOpener)
    {
        var isKnown = Uri.TryCreate(url, UriKind.Absolute, out var link) && GetAction(link) != Action.FallbackAction;
        if (isKnown) ProcessDeeplink(url);
        else urlOpener.OpenUrl(url);
    }

    /// <summary>
    /// Runs the action of a deep link. Returns false if the URL is invalid or the action is currently unavailable.
    /// </summary>
    public bool ProcessDeeplink(string url)
    {
        if (!Uri.IsWellFormedUriString(url, UriKind.Absolute)) return false;

        ZorvaneLogger.Log($"Start processing deeplink url = {url}", ZorvaneLogger.Context.DeepLink);
        var action = GetAction(new(url));
        SDK.Analytics.LogEvent(
            ZorvaneAnalyticEvents.DeepLinkOpened, null, null, null, GetScreenName(action),
            new Dictionary<string, string?> { ["details"] = url });
        return ApplicationActionsManager.RunAction(action, ScreenNames.DeepLink);
    }

    static Action GetAction(Uri link)
    {
        var name = HttpUtility.ParseQueryString(link.Query)["action"];
        return ApplicationActionsManager.GetApplicationAction(name);
    }

    static string GetScreenName(Action action) => action switch
    {
        Action.DcGameToday or Action.ClassicGame or Action.ClassicGameNew => ScreenNames.GameScreen,
        Action.EventJourneyMap => ScreenNames.ProgressionEventMap,
        Action.EventJourneyAwards => ScreenNames.JourneyAwardsScreen,
        Action.Classic => ScreenNames.ClassicScreen,
        Action.Daily => ScreenNames.DailyScreen,
        _ => ScreenNames.GetScreenNameByLobbyType(ZorvaneConfig.DefaultLobbyScreen()),
    };
}
