namespace Zorvane.Scripts.Managers;

/// <summary>Stands in for the popup whose words and button the remote configuration decides: it never comes.</summary>
public static class FlexiblePopupManager
{
    public static FlexiblePopupTriggerConfig? Config => SDK.RemoteConfig.GetObject<FlexiblePopupTriggerConfig>("flexible_popup");

    public static IJob CreateShowFlexiblePopupJob(FlexiblePopupIntent intent) => SimpleJob.Nothing;
}
