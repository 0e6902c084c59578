namespace Zorvane.Scripts.Managers;

/// <summary>Offers newer versions of the game to the player.</summary>
public interface IUpdateManager
{
    /// <summary>Starts an in-app update, or opens the game's store page if that is not possible.</summary>
    /// <param name="immediate">Whether the game cannot be used without the update.</param>
    void ShowUpdateFlow(bool immediate);

    /// <summary>Starts an in-app update. Returns false if none has been found.</summary>
    Task<bool> TryShowNativeUpdate(bool immediate);

    /// <summary>Creates a job that offers an available update. Remote config determines how often.</summary>
    IJob CreateShowNativeUpdatePopupJob();
}
