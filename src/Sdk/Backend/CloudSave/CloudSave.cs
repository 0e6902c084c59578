using Corvantis.Network;

namespace Corvantis.GameServer;

/// <summary>Stores documents on this device and syncs them with the game server.</summary>
public sealed partial class CloudSave
{
    enum KeyState { Clean, Dirty, Sending }

    const string Tag = "[QRVSDK][CloudSave]";
    const string KeysStatePrefsKey = "QRV_CloudSave_KeysState";
    const string ProgressPrefsKey = "QRV_CloudSave_Progress";

    readonly StorageContainer files = new("CloudSave");
    bool cloudSaveConflict;

    /// <summary>Restores the old save if a crash interrupted its replacement before the new one was in place.</summary>
    public CloudSave()
    {
        if (!Directory.Exists(SavePath) && Directory.Exists(OldSavePath)) Directory.Move(OldSavePath, SavePath);
    }

    /// <summary>
    /// Raised after an init call if another install has uploaded a newer save. Passes the progress of this device's
    /// save and that of the server's save.
    /// </summary>
    public event Action<CloudSaveProgress, CloudSaveProgress>? CloudSaveConflict;
    /// <summary>Raised when the server's save has replaced the one on this device.</summary>
    public event Action? CloudSaveLoadedFromServer;

    public string SavePath { get => files.SavePath; set => files.SavePath = value; }
    public static bool EncryptLocalData => SDK.Settings.LocalFileEncryptionKey != "";

    Dictionary<string, KeyState> KeysState
    {
        get => field ??= PrefsEx.GetObject<Dictionary<string, KeyState>>(KeysStatePrefsKey, null) ?? [];
        set;
    }

    /// <summary>
    /// The progress of this device's save. A download does not change its install id, because the next upload comes
    /// from this install.
    /// </summary>
    CloudSaveProgress Progress
    {
        get => field ??= PrefsEx.GetObject<CloudSaveProgress>(ProgressPrefsKey, null)
            ?? new() { InstallId = SDK.GameServer.InstallId };
        set;
    }

    CloudSaveProgress? ServerProgress { get; set; }

    public bool HasKey(string key) => KeysState.ContainsKey(key);

    /// <summary>Stores a document on the device and marks it for the next upload.</summary>
    public void Save<T>(string key, T value)
    {
        Write(files.FilePathForKey(key), value);
        KeysState[key] = KeyState.Dirty;
        SaveKeysState();
    }

    public T? Load<T>(string key, T? defaultValue)
    {
        var path = files.FilePathForKey(key);
        return EncryptLocalData
            ? JSON.DeserializeFromEncryptedFile(path, defaultValue)
            : JSON.DeserializeFromFile(path, defaultValue);
    }

    /// <summary>Updates the player's progress, which is uploaded together with the documents.</summary>
    public void SaveProgress(long level, long xp, long balance, long hardBalance)
    {
        Progress.Level = level;
        Progress.Xp = xp;
        Progress.Balance = balance;
        Progress.HardBalance = hardBalance;
        SaveProgress();
    }

    public void SetMinimumSupportedVersion(string version)
    {
        Progress.MinimumSupportedVersion = version;
        SaveProgress();
    }

    /// <summary>
    /// Raises <see cref="CloudSaveConflict"/> if another install has uploaded a newer save. Called after every
    /// successful init call.
    /// </summary>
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

    /// <summary>
    /// Resolves a conflict by keeping this device's save, and marks all of its documents for the next upload.
    /// </summary>
    public void ResolveCloudSaveConflictUsingClientVersion()
    {
        if (!cloudSaveConflict) return;

        Progress.Version = ServerProgress?.Version ?? Progress.Version;
        SaveProgress();
        foreach (var key in KeysState.Keys) KeysState[key] = KeyState.Dirty;
        SaveKeysState();
        cloudSaveConflict = false;
    }

    /// <summary>
    /// Resolves a conflict by replacing this device's save with the server's. Returns false if there is no conflict or
    /// the download fails.
    /// </summary>
    public Task<bool> ResolveCloudSaveConflictUsingServerVersion() =>
        cloudSaveConflict ? LoadFullSaveFromServer() : Task.FromResult(false);

    static void Write<T>(string path, T value)
    {
        if (EncryptLocalData) JSON.SerializeToEncryptedFile(path, value);
        else JSON.SerializeToFile(path, value);
    }

    void LogConflict(string message, CloudSaveProgress serverProgress)
    {
        Logger.Log($"{Tag} {message}");
        Logger.Log($"{Tag} Client progress: {SecretMask.Hide(JSON.Serialize(Progress))}");
        Logger.Log($"{Tag} Server progress: {SecretMask.Hide(JSON.Serialize(serverProgress))}");
    }

    void SaveKeysState() => SavePreference(KeysStatePrefsKey, KeysState);
    void SaveProgress() => SavePreference(ProgressPrefsKey, Progress);

    static void SavePreference(string key, object value)
    {
        PrefsEx.SetObject(key, value);
        Prefs.SaveSoon();
    }
}
