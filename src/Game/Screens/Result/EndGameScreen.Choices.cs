namespace Zorvane.Scripts.Screens;

// Each of the player's choices raises an event, whose subscriber carries it out.
public sealed partial class EndGameScreen
{
    public event Action? OnNewGame;
    public event Action? OnRetry;
    public event Action? OnBack;
    public event Action? OnPlayOnUse;
    public event Action? OnContinue;
    public event Action? OnCollectDc;
    public event Action? OnDailyChallenge;
    public event Action? OnNextBonusLevel;
    public event IEndGameScreenActions.NextProgressionEventDelegate? OnNextProgressionEvent;

    public void OnClickNewGame() => Choose(OnNewGame);
    public void OnClickContinue() => Choose(OnContinue);
    public void OnClickCollectButton() => Choose(OnCollectDc);
    public void OnClickDailyChallenge() => Choose(OnDailyChallenge);
    public void OnClickMap() => ChooseJourney(shouldShowMap: true);

    public void OnClickRetry()
    {
        isRetried = true;
        Choose(OnRetry);
    }

    public void OnClickPlayNextLevel()
    {
        if (Intent!.GameMode == GameLogic.GameMode.BonusLevel) Choose(OnNextBonusLevel);
        else ChooseJourney(ShouldOpenMapForPe());
    }

    public override void OnBackButton() => Choose(OnBack);

    /// <summary>Returns whether the main button after a won level opens the map instead of the next level.</summary>
    public bool GetContinuationButtonState()
    {
        if (Intent!.GameMode == GameLogic.GameMode.BonusLevel) return bonusLevels.Value!.AreBonusLevelsCompleted();
        return ShouldOpenMapForPe();
    }

    /// <summary>
    /// Whether to show the map before the next level. True if the level's journey has ended or is completed, or if
    /// there are awards to show.
    /// </summary>
    public bool ShouldOpenMapForPe()
    {
        var manager = journey.Value!;
        if (!manager.IsEventActive()) return true;

        var activeJourney = manager.ActiveProgressionEventData!.EventData;
        if (Game.GameInfo.LevelInfo?.Id != activeJourney.Id) return true;
        return manager.HasNonShowedAwards() || activeJourney.IsEventCompleted();
    }

    void ChooseJourney(bool shouldShowMap) => Choose(() => OnNextProgressionEvent?.Invoke(shouldShowMap));

    void Choose(Action? choice)
    {
        if (!ignoresInput && this.IsActive()) choice?.Invoke();
    }
}
