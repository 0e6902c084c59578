namespace Zorvane.Playing;

/// <summary>Advances the player in a journey without playing its levels.</summary>
public static class PreparedJourney
{
    static ProgressionEventManager Journey => SingleInstance<ProgressionEventManager>.Instance!;
    static IJourneySaveManager Saves => Journey.ProgressionSaveManager;

    /// <summary>Prepares the journey and opens its map.</summary>
    /// <inheritdoc cref="Prepare"/>
    public static async Task Open(int won, int seen)
    {
        await Prepare(won, seen);
        ZorvaneNavigation.Instance!.SwitchToProgressionScreen(new(), animated: false);
    }

    /// <param name="won">The number of levels to win.</param>
    /// <param name="seen">The number of won levels whose completion the map has already shown.</param>
    public static async Task Prepare(int won, int seen)
    {
        await Journey.FetchingTask;
        Journey.TrySetNewActiveEvent();
        while (Journey.ActiveProgressionEventData!.EventData.IsEventActivation()) FinishActivationEvent();
        foreach (var bundle in Journey.PendingEventAssets()) await SDK.AssetBundles.LoadAssetBundle(bundle);

        var id = Journey.ActiveProgressionEventData!.EventData.Id;
        Win(won);
        Saves.SaveEventState(id, Saves.GetEventState(id) with { PopupShown = true, LastAnimatedLevel = seen + 1 });

        var bonusLevels = Scene.Container.Resolve<ISavedValue<BonusLevelsSavedData>>();
        bonusLevels.ChangeValue(static bonus => bonus.WasFtuePopupShown = true);
        ZorvaneTutorialManager.SeeTutorial(ZorvaneTutorialManager.MissionsFtueOnboardingTutorialKey);
    }

    /// <summary>Wins the next levels without playing them.</summary>
    public static void Win(int levels)
    {
        var journey = Journey.ActiveProgressionEventData!.EventData;
        foreach (var level in Journey.GetUncompletedLevels().Take(levels).ToArray())
        {
            Journey.ProgressionEventLevelCompleted(new(journey.Id, journey.LevelBankId, level));
        }
    }

    /// <summary>Completes the introductory journey that new players start with.</summary>
    static void FinishActivationEvent()
    {
        Win(int.MaxValue);
        var id = Journey.ActiveProgressionEventData!.EventData.Id;
        Saves.SaveEventState(id, Saves.GetEventState(id) with { PopupShown = true, CompletedAnimated = true });
        Journey.TrySetNewActiveEvent();
    }
}
