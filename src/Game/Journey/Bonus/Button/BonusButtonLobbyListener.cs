namespace Zorvane.Scripts.Managers;

/// <summary>Remembers that the player has seen the way to the bonus levels, which then stays.</summary>
public sealed class BonusButtonLobbyListener(IBonusLevelsManager bonusLevels, ISavedValue<BonusLevelsSavedData> saved)
{
    public void HandleLobbyShown(LobbyScreenShownSignal shown)
    {
        if (shown.LobbyScreen.LobbyType == LobbyScreen.ProgressionEvent
            && !saved.Value!.WasButtonEverShown && bonusLevels.AreBonusLevelsConfigured())
            saved.ChangeValue(static data => data.WasButtonEverShown = true);
    }
}
