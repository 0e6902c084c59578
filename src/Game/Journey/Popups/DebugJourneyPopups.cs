/*
 * Makes the intents that the journey's popups are opened with, but does not open the popups
 * itself. One method makes up the save data and takes only the config from a loaded bundle. The
 * other needs an active journey and an open screen, because it uses the journey's own levels and
 * places the medallion's target on that screen.
 */
namespace Zorvane.Scripts.DebugTools;

/// <summary>Creates intents for the journey's popups, so that they can be opened for testing.</summary>
static class DebugJourneyPopups
{
    const string JourneyBundle = "journey_spring";
    const string RewardsBundle = $"{JourneyBundle}_rewards";

    /// <summary>Creates an intent for a test journey that is still running.</summary>
    public static async Task<PopupProgressionEventsBase.PopupProgressionEventIntent> Prepare(bool hasAwards = false)
    {
        var bundle = await SDK.AssetBundles.LoadAssetBundle(JourneyBundle)
            ?? throw new InvalidOperationException(
                $"The bundle '{JourneyBundle}', which the journey popups need, is missing");
        // Only the main bundle is checked for null, because the config below is read from it.
        await SDK.AssetBundles.LoadAssetBundle(RewardsBundle);

        // With 12 of 30 levels won, IsCompleted is false. The end time is below DateTime.MaxValue,
        // so the popup shows its timer.
        var save = new ProgressionEventSaveData
        {
            TitleTranslationText = "Spring Journey",
            EndTime = Time.Local.AddDays(2).AddHours(5),
            Levels = [.. Enumerable.Range(1, 30)],
            LevelCompleted = 12,
            AssetBundle = JourneyBundle,
            AssetBundleRewards = RewardsBundle,
        };
        // HasAwards counts these entries, so three make it true and zero makes it false.
        var medallionCount = hasAwards ? 3 : 0;
        for (var i = 0; i < medallionCount; i++)
        {
            var medallion = new LevelReward { Type = LevelReward.Medallion, Value = $"{i}" };
            save.CollectibleAwards.Add([medallion]);
        }

        var config = bundle.LoadAll<ProgressionEventsConfig>().First();
        return new(save, config, JourneySurfacingTriggerType.MapOpen, ScreenNames.DebugScreen);
    }

    /// <summary>
    /// Creates an intent for the active journey's first medallion, which flies to the bottom of the current screen.
    /// </summary>
    public static async Task<ProgressionEventAwardPopup.ProgressionEventAwardPopupData> PrepareAward()
    {
        var journey = SingleInstance<ProgressionEventManager>.Instance!;
        journey.TrySetNewActiveEvent();
        foreach (var bundle in journey.PendingEventAssets()) await SDK.AssetBundles.LoadAssetBundle(bundle);

        var running = journey.ActiveProgressionEventData?.EventData
            ?? throw new InvalidOperationException("No journey is active, so there is no medallion to show");
        // Throws if no level of the active journey awards a medallion.
        var level = running.Levels.First(static level => level.Rewards.HasReward(LevelReward.Medallion));

        // The last entry is the screen on top, so the stack must not be empty.
        var screen = ZorvaneNavigation.Instance!.Stack[^1].Object;
        var goal = SceneObject.Create("Goal", screen).Size(120, 120).Pin(Align.Bottom, y: 60).Add<BaseFlyTarget>();
        goal.Initialize();
        return new(level.Number, goal, running.Config);
    }
}
