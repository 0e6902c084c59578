namespace Corvantis.GameServer;

/// <summary>
/// Resolves conflicts between this device's save and the one linked to the player's social network account.
/// </summary>
public sealed partial class CloudSave
{
    TaskCompletionSource<bool>? facebookConflictTcs;

    /// <summary>
    /// Raised when the player's account is already linked to a different save. Passes this device's progress and the
    /// account's progress.
    /// </summary>
    public event Action<CloudSaveProgress, CloudSaveProgress>? FacebookCloudSaveConflict;

    /// <summary>
    /// Raises <see cref="FacebookCloudSaveConflict"/> and waits for the player's choice. Returns true if it is the
    /// account's save.
    /// </summary>
    public Task<bool> FacebookHandshakeReturnedNonRoot(CloudSaveProgress serverProgress)
    {
        LogConflict("Facebook cloud save conflict", serverProgress);
        facebookConflictTcs = new();
        cloudSaveConflict = true;
        Log.Guard(() => FacebookCloudSaveConflict?.Invoke(Progress, serverProgress));
        return facebookConflictTcs.Task;
    }

    public void ResolveFacebookSaveConflictUsingServerVersion()
    {
        Logger.Log($"{Tag} ResolveFacebookSaveConflictUsingServerVersion");
        facebookConflictTcs?.TrySetResult(true);
    }

    public void ResolveFacebookSaveConflictUsingClientVersion()
    {
        Logger.Log($"{Tag} ResolveFacebookSaveConflictUsingClientVersion");
        cloudSaveConflict = false;
        facebookConflictTcs?.TrySetResult(false);
    }
}
