namespace Corvantis.GameServer;

/// <summary>Resolves conflicts with the save of a social network account.</summary>
public sealed partial class CloudSave
{
    TaskCompletionSource<bool>? facebookConflictTcs;

    /// <summary>Raised when signing in finds a different save. Passes this device's progress, then the account's.</summary>
    public event Action<CloudSaveProgress, CloudSaveProgress>? FacebookCloudSaveConflict;

    /// <summary>Asks the player which save to keep. Returns true for the account's.</summary>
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
