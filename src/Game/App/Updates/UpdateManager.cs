namespace Zorvane.Scripts.Managers;

/// <summary>Stands in for the offer of a newer version: it counts the starts and offers nothing.</summary>
public static class UpdateManager
{
    public static readonly PrefsValue<int> AppStartsSinceLastShowUpdate = new("app_starts_since_last_show_update", 0);
}
