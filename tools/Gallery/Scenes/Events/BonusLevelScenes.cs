namespace Zorvane.Gallery.Scenes;

/// <summary>The list of bonus levels, and its button on the map.</summary>
static class BonusLevelScenes
{
    [Demo("journey/bonus-half", Script = "wait 2; picture")]
    static void HalfWon() => Open(levelsWon: 11);

    [Demo("journey/bonus-all", Script = "wait 2; picture")]
    static void AllWon() => Open(levelsWon: 1000);

    static void Open(int levelsWon)
    {
        Scene.Container.Resolve<ISavedValue<BonusLevelsSavedData>>().Value!.HighestLevelWon = levelsWon;
        ZorvaneNavigation.Instance!.Push<BonusLevelsPopup>(animated: true);
    }

    /// <summary>
    /// On the map, a hint first points at the button. When clicked, the button explains how to unlock the bonus levels.
    /// </summary>
    [Demo("journey/bonus-locked", Script = """
        wait 6; picture a; key Escape; wait 1; click OpenBonusLevels; wait 0.5; picture b
        """)]
    static Task Locked() => OpenMap(levelsWon: 3);

    [Demo("journey/bonus-open", Script = "wait 8; picture a; click OpenBonusLevels; wait 1; picture b")]
    static Task Unlocked() => OpenMap(levelsWon: 11);

    static async Task OpenMap(int levelsWon)
    {
        DebugOptions.DisableActivationEvents.Value = true;

        var journey = SingleInstance<ProgressionEventManager>.Instance!;
        await journey.FetchingTask;
        journey.TrySetNewActiveEvent();
        foreach (var bundle in journey.PendingEventAssets()) await SDK.AssetBundles.LoadAssetBundle(bundle);
        journey.SeeSurfacingPopupForActiveEvent();

        var save = journey.GetActiveEventSaveData()!;
        save.LevelCompleted = levelsWon;
        save.EventState = save.EventState!.Value with { LastAnimatedLevel = levelsWon + 1 };

        ZorvaneNavigation.Instance!.SwitchToProgressionScreen(new(), animated: false);
    }
}
