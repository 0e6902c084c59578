using System.Web;
using Action = Zorvane.Scripts.Managers.ApplicationActionsManager.Action;

namespace Zorvane.Scripts.Managers;

/// <summary>Follows links into the game: the parameter "action" of any address names what to do.</summary>
public sealed class ZorvaneDeeplinkManager : SingletonLazyCreator<ZorvaneDeeplinkManager>
{
    /// <summary>Follows links that are opened while the game runs.</summary>
    public void Initialize() => App.LinkOpened += url => RunOnMainThread.Execute(() => ProcessDeeplink(url));

    /// <summary>Runs the action of the link that the game was started with; false without one.</summary>
    public bool ProcessDeeplinkOnAppStart() => ProcessDeeplink(App.LastLink);

    /// <summary>
    /// Leads on from a message of the server: into the game where the link names one of its actions, and otherwise to its page, which may
    /// have actions of its own.
    /// </summary>
    public void Follow(string url, IUrlOpener pages)
    {
        if (Uri.TryCreate(url, UriKind.Absolute, out var link) && GetAction(link) != Action.FallbackAction) ProcessDeeplink(url);
        else pages.OpenUrl(url);
    }

    /// <summary>False when the text is no address or its action cannot be run now.</summary>
    public bool ProcessDeeplink(string url)
    {
        if (!Uri.IsWellFormedUriString(url, UriKind.Absolute)) return false;
        ZorvaneLogger.Log($"Start processing deeplink url = {url}", ZorvaneLogger.Context.DeepLink);
        var action = GetAction(new(url));
        SDK.Analytics.LogEvent(
            ZorvaneAnalyticEvents.DeepLinkOpened, null, null, null, ScreenOf(action),
            new Dictionary<string, string?> { ["details"] = url });
        return ApplicationActionsManager.RunAction(action, ScreenNames.DeepLink);
    }

    static Action GetAction(Uri link) => ApplicationActionsManager.GetApplicationAction(HttpUtility.ParseQueryString(link.Query)["action"]);

    static string ScreenOf(Action action) => action switch
    {
        Action.DcGameToday or Action.ClassicGame or Action.ClassicGameNew => ScreenNames.GameScreen,
        Action.EventJourneyMap => ScreenNames.ProgressionEventMap,
        Action.EventJourneyAwards => ScreenNames.JourneyAwardsScreen,
        Action.Classic => ScreenNames.ClassicScreen,
        Action.Daily => ScreenNames.DailyScreen,
        _ => ScreenNames.GetScreenNameByLobbyType(ZorvaneConfig.DefaultLobbyScreen()),
    };
}
