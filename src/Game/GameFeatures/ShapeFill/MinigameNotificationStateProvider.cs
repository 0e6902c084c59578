namespace Zorvane.Scripts.Managers.Minigames;

public interface INotificationStateProvider
{
    bool ShouldNotificationBeDisplayed();
}

/// <summary>
/// Decides whether to show the badge for the minigames. It disappears once the player has opened a minigame.
/// </summary>
public sealed class MinigameNotificationStateProvider(IRemoteConfig remoteConfig, ISavedValue<MinigameData> data)
    : INotificationStateProvider
{
    public bool ShouldNotificationBeDisplayed() =>
        remoteConfig.GetBool("display_notification_bubble")
        && remoteConfig.GetBool("enable_minigames")
        && data.Value!.MinigameEntries <= 0;
}
