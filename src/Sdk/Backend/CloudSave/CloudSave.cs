using Corvantis.Network;

namespace Corvantis.GameServer;

/// <summary>Mirrors documents of the player on the game server, so that another device can go on from them.</summary>
public sealed partial class CloudSave
{
    enum KeyState { Clean, Dirty, Sending }

    const string Tag = "[QRVSDK][CloudSave]";
    const string KeysStatePrefsKey = "QRV_CloudSave_KeysState", ProgressPrefsKey = "QRV_CloudSave_Progress";

    readonly StorageContainer files = new("CloudSave");
    bool cloudSaveConflict;

    /// <summary>A crash while the server's save came in place left the one before beside it.</summary>
    public CloudSave()
    {
        if (!Directory.Exists(SavePath) && Directory.Exists(FormerPath)) Directory.Move(FormerPath, SavePath);
    }

    /// <summary>Another install has written a newer save: this device's progress, then the other.</summary>
    public event Action<CloudSaveProgress, CloudSaveProgress>? CloudSaveConflict;
    /// <summary>The server's save has replaced the one on this device.</summary>
    public event Action? CloudSaveLoadedFromServer;

    public string SavePath { get => files.SavePath; set => files.SavePath = value; }
    public static bool EncryptLocalData => SDK.Settings.LocalFileEncryptionKey != "";

    Dictionary<string, KeyState> KeysState
    {
        get => field ??= PrefsEx.GetObject<Dictionary<string, KeyState>>(KeysStatePrefsKey, null) ?? [];
        set;
    }

    /// <summary>Names this install, whoever wrote the save: the next upload is its own.</summary>
    CloudSaveProgress Progress
    {
        get => field ??= PrefsEx.GetObject<CloudSaveProgress>(ProgressPrefsKey, null) ?? new() { InstallId = SDK.GameServer.InstallId };
        set;
    }

    CloudSaveProgress? ServerProgress { get; set; }

    public bool HasKey(string key) => KeysState.ContainsKey(key);

    /// <summary>Keeps a document on the device; the next upload takes it along.</summary>
    public void Save<T>(string key, T value)
    {
        Write(files.FilePathForKey(key), value);
        KeysState[key] = KeyState.Dirty;
        SaveKeysState();
    }

    public T? Load<T>(string key, T? defaultValue)
    {
        var path = files.FilePathForKey(key);
        return EncryptLocalData ? JSON.DeserializeFromEncryptedFile(path, defaultValue) : JSON.DeserializeFromFile(path, defaultValue);
    }

    /// <summary>What the player sees of a save when there are two to choose from.</summary>
    public void SaveProgress(long level, long xp, long balance, long hardBalance)
    {
        (Progress.Level, Progress.Xp, Progress.Balance, Progress.HardBalance) = (level, xp, balance, hardBalance);
        SaveProgress();
    }

    public void SetMinimumSupportedVersion(string version)
    {
        Progress.MinimumSupportedVersion = version;
        SaveProgress();
    }

    /// <summary>Compares with what the server has; runs after every start-up call.</summary>
    public void Init(CloudSaveProgress? serverProgress)
    {
        if (serverProgress is null) return;
        ServerProgress = serverProgress;
        if (Progress.Version >= serverProgress.Version) return;
        if (serverProgress.InstallId == SDK.GameServer.InstallId)
        {
            Progress.Version = serverProgress.Version;
            SaveProgress();
            Logger.Log($"{Tag} Self-conflict detected - progress local version was updated");
            return;
        }
        LogConflict("Client-Server progress conflict", serverProgress);
        cloudSaveConflict = true;
        Log.Guard(() => CloudSaveConflict?.Invoke(Progress, serverProgress));
    }

    /// <summary>Keeps the device's save; the next upload sends all of it.</summary>
    public void ResolveCloudSaveConflictUsingClientVersion()
    {
        if (!cloudSaveConflict) return;
        Progress.Version = ServerProgress?.Version ?? Progress.Version;
        SaveProgress();
        foreach (var key in KeysState.Keys) KeysState[key] = KeyState.Dirty;
        SaveKeysState();
        cloudSaveConflict = false;
    }

    /// <summary>Takes the server's save. False when there was no conflict or the save did not come.</summary>
    public Task<bool> ResolveCloudSaveConflictUsingServerVersion() =>
        cloudSaveConflict ? LoadFullSaveFromServer() : Task.FromResult(false);

    static void Write<T>(string path, T value)
    {
        if (EncryptLocalData) JSON.SerializeToEncryptedFile(path, value);
        else JSON.SerializeToFile(path, value);
    }

    void LogConflict(string what, CloudSaveProgress serverProgress)
    {
        Logger.Log($"{Tag} {what}");
        Logger.Log($"{Tag} Client progress: {SecretMask.Hide(JSON.Serialize(Progress))}");
        Logger.Log($"{Tag} Server progress: {SecretMask.Hide(JSON.Serialize(serverProgress))}");
    }

    void SaveKeysState() => Keep(KeysStatePrefsKey, KeysState);
    void SaveProgress() => Keep(ProgressPrefsKey, Progress);

    static void Keep(string key, object value)
    {
        PrefsEx.SetObject(key, value);
        Prefs.SaveSoon();
    }
}
