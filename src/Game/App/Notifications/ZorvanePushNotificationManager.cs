namespace Zorvane.Scripts.Managers;

/// <summary>Manages the player's push service tags and the notification permission prompt.</summary>
public static class ZorvanePushNotificationManager
{
    public static void SendTag(string name, string value) => SDK.PushNotifications.SetTag(name, value);

    public static void RemoveTags(IEnumerable<string> names)
    {
        foreach (var name in names) SDK.PushNotifications.DeleteTag(name);
    }

    public static void RemoveAllTags() => SDK.PushNotifications.DeleteAllTags();

    public static IJob CreateShowNotificationPromptJob(IAppLifecycleAdsController resumeAds) =>
        new PushNotificationPromptJob(resumeAds);

    /// <summary>Shows the notification permission prompt if it is due and has not been answered yet.</summary>
    sealed class PushNotificationPromptJob(IAppLifecycleAdsController resumeAds) : IJob
    {
        public async Task Execute()
        {
            if (!PopupsGeneralShowManager.CanShowPopup(ScreenNames.AllowNotifications)) return;
            if (SDK.PushNotifications.PermissionStatus != PermissionStatus.NotDetermined) return;

            resumeAds.StartPlannedPause(isAutoReset: true);
            await SDK.PushNotifications.AskForPermissionsAsync();
        }
    }
}
