/*
 * Fills the save data with made-up journeys and opens the awards page on them. Travel adds one
 * journey with its medallions, and Open loads the pictures, activates the current event and
 * switches to the awards tab. Row leaves that page out and puts a single banner on the topmost
 * screen. Journeys must be saved before LoadPictures runs, because it reads the names of the
 * bundles from the saves.
 */
namespace Zorvane.Gallery.Scenes;

/// <summary>The page of awards of players who have been on journeys.</summary>
static class AwardsScenes
{
    /// <summary>
    /// The index is the number of journeys ago, so Travel takes 0 to 3. The names in lower case are
    /// also part of the bundle names.
    /// </summary>
    static readonly string[] seasons = ["Autumn", "Summer", "Spring", "Winter"];

    static ProgressionEventManager Journey => SingleInstance<ProgressionEventManager>.Instance!;

    [Demo("journey/awards", Script = "wait 3; picture; click PreviousPage; wait 1; picture before")]
    static async Task Awards()
    {
        // Counts down so that the oldest journey is saved first and the latest ends up last. From
        // oldest to latest they get 5, 3, 4 and 5 medallions.
        for (var i = seasons.Length - 1; i >= 0; i--) Travel(i, medallions: 5 - i % 3);
        await Open(new());
    }

    /// <summary>The last journey was completed just now.</summary>
    [Demo("journey/awards-shine",
        Script = "wait 0.25; picture a; wait 0.2; picture b; wait 0.2; picture c; wait 0.2; picture d; wait 0.2; picture e")]
    static async Task Shine()
    {
        Travel(0, medallions: 5);
        await Open(new() { IsEventFinished = true });
    }

    /// <summary>What testers make up.</summary>
    [Demo("journey/awards-made-up", Script = "wait 3; picture")]
    static async Task MadeUp()
    {
        DebugLocalEventCreator.GenerateOldEventsSaves();
        await Open(new());
    }

    [Demo("journey/awards-row", Script = "wait 0.6; picture a; wait 2; picture b")]
    static async Task Row()
    {
        Travel(0, medallions: 5);
        await LoadPictures();
        var banner = AwardsBanner.Build();
        ZorvaneNavigation.Instance!.Stack[^1].Object.With(banner.Pin(Align.Center));
        banner.Get<AwardsBanner>()!.Init(new(Journey.ProgressionSaveManager.EventsSaves[^1]), Color.White);
    }

    static void Travel(int journeysAgo, int medallions)
    {
        // Journeys follow each other without a gap: number 1 ran from 48 to 20 days ago, and
        // number 0 began 20 days ago and ends in 8 days.
        var (season, begin) = (seasons[journeysAgo], Time.Local.Date.AddDays(-20 - 28 * journeysAgo));
        var look = $"journey_{season.ToLowerInvariant()}";
        Journey.ProgressionSaveManager.SaveActiveEventData(new(new()
        {
            Id = 900 - journeysAgo, StartTime = begin, EndTime = begin.AddDays(28), TitleTranslationKey = $"Journey/Season/{season}",
            TitleTranslationText = season, SubtitleTranslationKey = "Journey/Awards/Dates",
            AssetBundleMain = look, AssetBundleRewards = $"{look}_rewards",
        }));
        // Relies on the journey just saved being the last in the list. Its medallions go to levels
        // 8, 16, 24 and so on.
        var save = Journey.ProgressionSaveManager.EventsSaves[^1];
        for (var i = 0; i < medallions; i++) save.SetLevelCompleted(8 * (i + 1), [new() { Type = LevelReward.Medallion, Value = $"{i}" }]);
    }

    static async Task Open(ProgressionEventMapIntent intent)
    {
        await LoadPictures();
        Journey.TrySetNewActiveEvent();
        Journey.SeeSurfacingPopupForActiveEvent();
        intent.ScreenTab = ProgressionEventMapIntent.ScreenTabs.Awards;
        ZorvaneNavigation.Instance!.SwitchToProgressionScreen(intent, animated: false);
    }

    /// <summary>
    /// Saves and pending events can name the same bundle, so duplicates are dropped before loading.
    /// A save without a rewards bundle is not expected here.
    /// </summary>
    static Task LoadPictures() => Task.WhenAll(
        Journey.ProgressionSaveManager.EventsSaves.Select(static save => save.AssetBundleRewards!).Concat(Journey.PendingEventAssets())
            .Distinct().Select(SDK.AssetBundles.LoadAssetBundle));
}
