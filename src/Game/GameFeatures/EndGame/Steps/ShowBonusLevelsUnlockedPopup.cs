/*
 * Announces the bonus levels after a win, provided that they are unlocked and the saved flag is
 * not set yet; otherwise the flow simply continues.
 */
namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>
/// When the bonus levels are first unlocked, announces them in a popup that replaces the result screen.
/// </summary>
public sealed class ShowBonusLevelsUnlockedPopup(
    IZorvaneNavigation navigation,
    ISavedValue<BonusLevelsSavedData> saved,
    IBonusLevelsManager bonusLevels,
    EndGameActionsHandler.Factory actions) : IEndGameStep
{
    public async Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        if (!result.Success || saved.Value!.WasUnlockedPopupShown || !bonusLevels.AreBonusLevelsUnlocked())
        {
            return FlowExecutionResult.Continue;
        }

        // Set before the popup opens, so that a failure while it is visible does not lead to a
        // second announcement.
        saved.ChangeValue(static data => data.WasUnlockedPopupShown = true);
        return await ShowUnlockedScreen(result);
    }

    async Task<FlowExecutionResult> ShowUnlockedScreen(GameFinalResult result)
    {
        var popup = navigation.Push<BonusLevelsUnlockedPopup>(animated: true);
        using (actions.Create(popup, ScreenNames.GameEndScreen, result)) await popup.AwaitScreen();
        // Skips the result screen, so the handler created above has to deal with the player's
        // choice while the popup is open.
        return FlowExecutionResult.Break;
    }
}
