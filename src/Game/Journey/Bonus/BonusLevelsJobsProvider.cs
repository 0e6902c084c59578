namespace Zorvane.Scripts.Managers;

/// <summary>Provides the jobs that show bonus level popups on the journey's map.</summary>
public interface IBonusLevelsJobsProvider
{
    /// <summary>
    /// Returns a job that introduces the bonus levels button, once and only while the bonus levels are still locked.
    /// </summary>
    IJob GetShowFtuePopupJob();
    /// <summary>
    /// Returns a job that opens the list of bonus levels for the first time, if the player has asked to see it.
    /// </summary>
    IJob GetShowBonusLevelsPopupJob();
}

/// <inheritdoc/>
public sealed class BonusLevelsJobsProvider(
    IBonusLevelsManager bonusLevels,
    IJourneyManager journey,
    ISavedValue<BonusLevelsSavedData> saved,
    TutorialTargetsManager targets,
    IZorvaneNavigation navigation) : IBonusLevelsJobsProvider
{
    /// <summary>The key that identifies the bonus levels button as a tutorial target.</summary>
    public const string FtueKey = "bonus_levels_ftue_onboarding_tutorial_seen";

    /// <summary>Places the arrow below the button, which is near the top of the screen.</summary>
    public IJob GetShowFtuePopupJob() =>
        ShowPopupJob.CreateJob<BonusLevelsFtuePopup, OnboardingTutorialScreenIntent>(
            navigation,
            () => new(targets.GetTargetByKey(FtueKey)?.Rectangle, FtueKey, BottomArrow: false),
            IsFtuePopupDue);

    public IJob GetShowBonusLevelsPopupJob() =>
        ShowPopupJob.CreateJob<BonusLevelsPopup>(navigation, IsBonusLevelsPopupDue);

    bool IsFtuePopupDue() =>
        journey.GetActiveEventSaveData() is { } save
        && !saved.Value!.WasFtuePopupShown
        && bonusLevels.AreBonusLevelsConfigured()
        && !bonusLevels.AreBonusLevelsUnlocked()
        && targets.HasTutorialTarget(FtueKey)
        && ProgressionEventsMapScreen.OpenedMapForEvent(save.Id);

    bool IsBonusLevelsPopupDue() =>
        bonusLevels.AreBonusLevelsConfigured()
        && bonusLevels.AreBonusLevelsUnlocked()
        && !saved.Value!.WasBonusLevelsPopupShown
        && bonusLevels.IsCheckingOutBonusLevelPopupRequested;
}
