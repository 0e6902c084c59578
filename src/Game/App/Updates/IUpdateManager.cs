namespace Zorvane.Scripts.Managers;

/// <summary>Leads the player to a newer version of the game.</summary>
public interface IUpdateManager
{
    /// <summary>Lets the store update the game, or else opens the game's page there.</summary>
    /// <param name="immediate">The game cannot go on without it.</param>
    void ShowUpdateFlow(bool immediate);

    /// <summary>Lets the store update the game; false if it has nothing newer.</summary>
    Task<bool> TryShowNativeUpdate(bool immediate);

    /// <summary>Offers an update every so many starts of the app.</summary>
    IJob CreateShowNativeUpdatePopupJob();
}
