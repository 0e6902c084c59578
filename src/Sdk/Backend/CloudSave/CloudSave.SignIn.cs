namespace Corvantis.GameServer;

/// <summary>An account of a social network may bring a save of its own.</summary>
public sealed partial class CloudSave
{
    TaskCompletionSource<bool>? facebookConflictTcs;

    /// <summary>A sign-in found another save: this device's progress, then the account's.</summary>
    public event Action<CloudSaveProgress, CloudSaveProgress>? FacebookCloudSaveConflict;

    /// <summary>Asks which save shall go on; true for the account's.</summary>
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
