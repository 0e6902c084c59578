/*
 * Reports all journey popups under one screen name and tells them apart by what each subclass
 * returns from GetDetails. The shown event also carries the journey's ID and what triggered the
 * popup, so the intent must be set before it is created. When the player goes on to the journey,
 * OpenProgressionEventScreen passes on the detailed name as the source.
 */
using System.Globalization;

namespace Zorvane.Scripts.Screens;

// The popups' analytics.
public abstract partial class PopupProgressionEventsBase
{
    public override Event? ScreenShownEvent() => new()
    {
        GameType = ZorvaneAnalytics.GameTypeJourney,
        ScreenName = ScreenNames.EventPopup,
        ArgumentType = "event_id",
        ArgumentValue = SaveData.Id.ToString(CultureInfo.InvariantCulture),
        Subgame = SDK.Analytics.Subgame,
        PayloadString = new Dictionary<string, string?>
        {
            ["source"] = GetAnalyticsTriggerName(Intent!.Trigger),
            ["details"] = GetDetails(),
            ["screen_displayed"] = Intent.AnalyticsSourceScreen,
        },
    };

    /// <summary>
    /// Returns the name that analytics reports as the source if the player opens the journey from this popup.
    /// </summary>
    protected string ScreenNameDetailed() => $"{ScreenNames.EventPopup}_{GetDetails()}".ToLowerInvariant();

    /// <summary>
    /// A trigger without a name here makes ScreenShownEvent throw, so add the name together with
    /// the new trigger.
    /// </summary>
    static string GetAnalyticsTriggerName(JourneySurfacingTriggerType trigger) => trigger switch
    {
        JourneySurfacingTriggerType.LobbyStatsViewADay => "lobby_stats_views_x",
        JourneySurfacingTriggerType.ClassicGamesADay => "classic_game_ends_y",
        JourneySurfacingTriggerType.DcWin => "daily_challenge_win",
        JourneySurfacingTriggerType.MapOpen => "map",
        JourneySurfacingTriggerType.AwardsOpen => "journey_awards_screen",
        _ => throw new NotImplementedException($"There is no analytics name for trigger {trigger}"),
    };
}
