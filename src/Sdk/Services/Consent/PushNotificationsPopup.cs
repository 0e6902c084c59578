/*
 * Adds a permission check to the remote config rules, and passes the request itself to the
 * notification service.
 */
using static Zorvane.Scripts.Configs.PopupShowConfig.PopupsTriggerConfigHelper;

namespace Corvantis.Popups;

/// <summary>Asks for permission to send notifications, unless the player has already decided.</summary>
public sealed class PushNotificationsPopup : Popup
{
    public override string Name => "Allow_Notifications";

    public override bool ShouldShow(TriggerCondition condition)
    {
        if (!base.ShouldShow(condition)) return false;

        var status = SDK.PushNotifications.PermissionStatus;
        PopupManager.LogMessage($"> PermissionStatus: {status} == NotDetermined");
        return status == PermissionStatus.NotDetermined;
    }

    /// <summary>
    /// PopupManager awaits this task, so the next prompt in the order is not checked until it
    /// completes.
    /// </summary>
    public override Task Show(string source) => SDK.PushNotifications.AskForPermissionsAsync();
}
