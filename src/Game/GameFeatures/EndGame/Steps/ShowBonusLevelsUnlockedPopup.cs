namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Announces once that the bonus levels are unlocked, with a popup that replaces the result screen.</summary>
public sealed class ShowBonusLevelsUnlockedPopup(
    IZorvaneNavigation navigation, ISavedValue<BonusLevelsSavedData> saved,
    IBonusLevelsManager bonusLevels, EndGameActionsHandler.Factory actions)
    : IEndGameStep
{
    public async Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        if (!result.Success || saved.Value!.WasUnlockedPopupShown || !bonusLevels.AreBonusLevelsUnlocked())
            return FlowExecutionResult.Continue;
        saved.ChangeValue(static data => data.WasUnlockedPopupShown = true);
        return await ShowUnlockedScreen(result);
    }

    async Task<FlowExecutionResult> ShowUnlockedScreen(GameFinalResult result)
    {
        var popup = navigation.Push<BonusLevelsUnlockedPopup>(animated: true);
        using (actions.Create(popup, ScreenNames.GameEndScreen, result)) await popup.AwaitScreen();
        return FlowExecutionResult.Break;
    }
}
