namespace Zorvane.Scripts.Managers;

/// <summary>Asks the player to update the game.</summary>
public static class UpdateManager
{
    public static readonly PrefsValue<int> AppStartsSinceLastShowUpdate = new("app_starts_since_last_show_update", 0);
}
