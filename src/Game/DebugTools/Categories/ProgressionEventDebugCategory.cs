/*
 * Unlocks, completes and resets journey events, and creates local ones. Simple switches are stored
 * in DebugOptions, while progress is changed through the two journey managers.
 */
namespace Zorvane.Scripts.DebugTools;

/// <summary>Debug options for the journey.</summary>
public sealed class ProgressionEventDebugCategory(
    IZorvaneNavigation navigation, IJourneyManager journey, IDebugJourneyManager debugJourney)
    : BaseDebugCategory(navigation)
{
    public override string ScreenName => "Progression event";

    protected override IEnumerable<DebugItem> GetCategoryItems() =>
    [
        DebugItem.Toggle("Force Unlock Event", DebugOptions.EventForceUnblocked),
        DebugItem.Toggle("PE Tap any level", DebugOptions.TapAnyLevelNodeToPlay),
        DebugItem.Action("Complete active Event", CompleteActiveEvent),
        DebugItem.Toggle("PE Disable AJ", DebugOptions.DisableActivationEvents),
        DebugItem.Action("PE Reset progress", ResetCurrentEventProgress),
        DebugItem.Action("Generate Local Event(s)", GenerateLocalEvent),
        DebugItem.Toggle("Enable Local Event", DebugOptions.LocalEventEnabled, static on =>
        {
            // Works in one direction: switching the local event off leaves the forced unlock as it
            // is.
            if (on) DebugOptions.EventForceUnblocked.Value = true;
        }),
        DebugItem.Toggle("Disable Activation Events", DebugOptions.DisableActivationEvents),
        DebugItem.Action("Generate old events saves", DebugLocalEventCreator.GenerateOldEventsSaves),
    ];

    /// <summary>Completes all remaining levels of the active event, if there is one.</summary>
    void CompleteActiveEvent()
    {
        if (journey.GetActiveEventSaveData() is null) return;

        // The ! relies on the check above, which returns early if there is no active event.
        var active = journey.ActiveProgressionEventData!.EventData;
        // Completing a level can change which levels count as uncompleted, so the loop runs over a
        // copy. The event was also read beforehand, so each completion names the same one.
        foreach (var level in journey.GetUncompletedLevels().ToArray())
        {
            journey.ProgressionEventLevelCompleted(new(active.Id, active.LevelBankId, level));
        }
        Close();
    }

    /// <summary>
    /// Replaces all open screens with a new lobby after the reset, so that none is left showing the
    /// old progress.
    /// </summary>
    public void ResetCurrentEventProgress()
    {
        debugJourney.ResetCurrentEventProgress();
        Navigation.PopEverything(animated: false);
        Navigation.PushLobby(fade: false, screenType: null, animated: true, source: "", skipPopups: false);
    }

    /// <summary>
    /// The configuration is created and the option switched on before the popup appears, so both
    /// are done when the tester restarts.
    /// </summary>
    public void GenerateLocalEvent()
    {
        debugJourney.CreateDebugLocalEventConfig();
        DebugOptions.LocalEventEnabled.Value = true;
        TaskExtensions.RunTask(() => DebugHelper.ShowRestartAppPopup(Navigation));
    }
}
