namespace Zorvane.Scripts.Managers;

/// <summary>
/// Records that the player has seen the bonus levels button, which then stays visible between journeys as well.
/// </summary>
public sealed class BonusButtonLobbyListener(IBonusLevelsManager bonusLevels, ISavedValue<BonusLevelsSavedData> saved)
{
    public void HandleLobbyShown(LobbyScreenShownSignal shown)
    {
        if (shown.LobbyScreen.LobbyType != LobbyScreen.ProgressionEvent) return;
        if (saved.Value!.WasButtonEverShown || !bonusLevels.AreBonusLevelsConfigured()) return;

        saved.ChangeValue(static data => data.WasButtonEverShown = true);
    }
}
