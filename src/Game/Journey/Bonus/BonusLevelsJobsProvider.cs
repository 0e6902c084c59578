namespace Zorvane.Scripts.Managers;

/// <summary>Tells of the bonus levels on the journey's map.</summary>
public interface IBonusLevelsJobsProvider
{
    /// <summary>Shows once where they are, while they are still closed.</summary>
    IJob GetShowFtuePopupJob();
    /// <summary>Shows them to the player who asked for it.</summary>
    IJob GetShowBonusLevelsPopupJob();
}

/// <inheritdoc/>
public sealed class BonusLevelsJobsProvider(
    IBonusLevelsManager bonusLevels, IJourneyManager journey, ISavedValue<BonusLevelsSavedData> saved, TutorialTargetsManager targets,
    IZorvaneNavigation navigation) : IBonusLevelsJobsProvider
{
    /// <summary>The button, as something that can be pointed at.</summary>
    public const string FtueKey = "bonus_levels_ftue_onboarding_tutorial_seen";

    /// <summary>The button lies in an upper corner: only below it is there room for an arrow.</summary>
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
