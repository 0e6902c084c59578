namespace Zorvane.Scripts.Managers;

/// <summary>Who asks for the popup.</summary>
public sealed record FlexiblePopupIntent(string Source);

/// <summary>Stands in for the popup whose words and button the remote configuration decides: it never comes.</summary>
public static class FlexiblePopupManager
{
    public static IJob CreateShowFlexiblePopupJob(FlexiblePopupIntent intent) => SimpleJob.Nothing;
}
