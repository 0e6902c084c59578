namespace Zorvane.Scripts.Managers;

/// <summary>Provides the jobs that show popups about the bonus levels on the journey's map.</summary>
public interface IBonusLevelsJobsProvider
{
    /// <summary>Points out the button of the bonus levels, once, while they are still locked.</summary>
    IJob GetShowFtuePopupJob();
    /// <summary>Opens the list of bonus levels if the player has asked for it.</summary>
    IJob GetShowBonusLevelsPopupJob();
}

/// <inheritdoc/>
public sealed class BonusLevelsJobsProvider(
    IBonusLevelsManager bonusLevels, IJourneyManager journey, ISavedValue<BonusLevelsSavedData> saved, TutorialTargetsManager targets,
    IZorvaneNavigation navigation) : IBonusLevelsJobsProvider
{
    /// <summary>The key of the button as a tutorial target.</summary>
    public const string FtueKey = "bonus_levels_ftue_onboarding_tutorial_seen";

    /// <summary>The button is in an upper corner, so there is only room for an arrow below it.</summary>
    public IJob GetShowFtuePopupJob() => ShowPopupJob.CreateJob<BonusLevelsFtuePopup, OnboardingTutorialScreenIntent>(
        navigation, () => new(targets.GetTargetByKey(FtueKey)?.Rectangle, FtueKey, BottomArrow: false), IsFtueDue);

    public IJob GetShowBonusLevelsPopupJob() => ShowPopupJob.CreateJob<BonusLevelsPopup>(navigation, () =>
        bonusLevels.AreBonusLevelsConfigured() && bonusLevels.AreBonusLevelsUnlocked()
        && !saved.Value!.WasBonusLevelsPopupShown && bonusLevels.IsCheckingOutBonusLevelPopupRequested);

    bool IsFtueDue() =>
        journey.GetActiveEventSaveData() is { } save && !saved.Value!.WasFtuePopupShown
        && bonusLevels.AreBonusLevelsConfigured() && !bonusLevels.AreBonusLevelsUnlocked()
        && targets.HasTutorialTarget(FtueKey) && ProgressionEventsMapScreen.OpenedMapForEvent(save.Id);
}
