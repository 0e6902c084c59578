namespace Zorvane.Scripts.Managers.Minigames;

public interface INotificationStateProvider
{
    bool ShouldNotificationBeDisplayed();
}

/// <summary>Shows a badge that points to the minigames until the player has opened one.</summary>
public sealed class MinigameNotificationStateProvider(IRemoteConfig remoteConfig, ISavedValue<MinigameData> data)
    : INotificationStateProvider
{
    public bool ShouldNotificationBeDisplayed() =>
        remoteConfig.GetBool("display_notification_bubble") && remoteConfig.GetBool("enable_minigames") && data.Value!.MinigameEntries <= 0;
}
