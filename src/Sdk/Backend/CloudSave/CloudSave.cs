using Corvantis.Network;

namespace Corvantis.GameServer;

/// <summary>Mirrors the player's documents on the game server, so that they can continue on another device.</summary>
public sealed partial class CloudSave
{
    enum KeyState { Clean, Dirty, Sending }

    const string Tag = "[QRVSDK][CloudSave]";
    const string KeysStatePrefsKey = "QRV_CloudSave_KeysState", ProgressPrefsKey = "QRV_CloudSave_Progress";

    readonly StorageContainer files = new("CloudSave");
    bool cloudSaveConflict;

    /// <summary>Restores the previous save if a crash interrupted its replacement with the server's.</summary>
    public CloudSave()
    {
        if (!Directory.Exists(SavePath) && Directory.Exists(FormerPath)) Directory.Move(FormerPath, SavePath);
    }

    /// <summary>Raised when another install has uploaded a newer save. Passes this device's progress, then the server's.</summary>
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

    /// <summary>This device's progress. Always has this install's id, even after a download, because this install uploads next.</summary>
    CloudSaveProgress Progress
    {
        get => field ??= PrefsEx.GetObject<CloudSaveProgress>(ProgressPrefsKey, null) ?? new() { InstallId = SDK.GameServer.InstallId };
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
        return EncryptLocalData ? JSON.DeserializeFromEncryptedFile(path, defaultValue) : JSON.DeserializeFromFile(path, defaultValue);
    }

    /// <summary>Updates the values that the player sees when choosing between two saves.</summary>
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

    /// <summary>Compares the local progress with the server's. Called after every init call.</summary>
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

    /// <summary>Keeps this device's save and marks all of its documents for the next upload.</summary>
    public void ResolveCloudSaveConflictUsingClientVersion()
    {
        if (!cloudSaveConflict) return;
        Progress.Version = ServerProgress?.Version ?? Progress.Version;
        SaveProgress();
        foreach (var key in KeysState.Keys) KeysState[key] = KeyState.Dirty;
        SaveKeysState();
        cloudSaveConflict = false;
    }

    /// <summary>Loads the server's save. Returns false if there is no conflict or the download fails.</summary>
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

    void SaveKeysState() => SavePreference(KeysStatePrefsKey, KeysState);
    void SaveProgress() => SavePreference(ProgressPrefsKey, Progress);

    static void SavePreference(string key, object value)
    {
        PrefsEx.SetObject(key, value);
        Prefs.SaveSoon();
    }
}
