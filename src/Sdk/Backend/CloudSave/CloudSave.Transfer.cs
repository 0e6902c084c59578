using System.Text;
using Corvantis.Network;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Corvantis.GameServer;

/// <summary>Uploads and downloads the save.</summary>
public sealed partial class CloudSave
{
    /// <summary>
    /// Does not convert strings that look like dates, so that documents survive the round trip unchanged.
    /// </summary>
    static readonly JsonSerializerSettings jsonSettings = new() { DateParseHandling = DateParseHandling.None };

    string NewSavePath => SavePath + ".new";
    string OldSavePath => SavePath + ".old";

    /// <summary>
    /// Uploads the changed documents, retrying until the server accepts them or a conflict needs the player's decision.
    /// Must not be called again before it completes.
    /// </summary>
    public async Task SaveToCloud()
    {
        if (!HasToSave()) return;

        // Documents that are saved again during the upload become dirty again, and stay so until the next upload.
        ChangeState(KeyState.Dirty, KeyState.Sending);
        var sentKeys = KeysState.Where(static key => key.Value == KeyState.Sending).Select(static key => $"{key.Key},");
        Logger.Log($"{Tag} Saving to cloud. Keys: {string.Concat(sentKeys)}");

        for (var attempt = 1; ; attempt++)
        {
            // Wait for the init call: it reveals whether another device has uploaded a newer save, which must not be
            // overwritten.
            await SDK.GameServer.InitCallTask;
            if (!HasToSave()) return;

            var request = PrepareSaveRequest();
            var response = await SDK.GameServer.Call<SaveCallRequest, SaveCallResponse>("/save", request);
            if (response is { IsSuccessful: true, Data.Progress: { } savedProgress })
            {
                Progress.Version = savedProgress.Version;
                Progress.UpdatedAt = savedProgress.UpdatedAt;
                SaveProgress();
                ChangeState(KeyState.Sending, KeyState.Clean);
                return;
            }

            if (response.ErrorData is { } error)
            {
                Log.Error($"{Tag} /api/save failed. ErrorCode {error.ErrorCode} \"{error.Message}\"");
                SDK.GameServer.ForceReinit();   // the init call reveals whether the server has a newer save
            }
            else
            {
                Log.Error($"{Tag} /api/save failed.");
            }
            await Time.DelaySeconds(attempt);
        }
    }

    /// <summary>
    /// Replaces this device's save with the server's. Returns false and changes nothing if the download fails.
    /// </summary>
    public async Task<bool> LoadFullSaveFromServer()
    {
        Logger.Log($"{Tag} Loading full cloud save from server");
        var response = await SDK.GameServer.Call<LoadCallRequest, LoadCallResponse>("/load", new());
        if (!response.IsSuccessful) return false;
        if (Decode(response.Data!.Save) is not { Progress: { } progress } save) return false;

        // If the game is killed between the two moves, the next launch restores the old save.
        var keys = WriteNewSave(save.Data ?? []);
        if (Directory.Exists(OldSavePath)) Directory.Delete(OldSavePath, recursive: true);
        if (Directory.Exists(SavePath)) Directory.Move(SavePath, OldSavePath);
        Directory.Move(NewSavePath, SavePath);

        // Save the progress only now: if the game is killed before the files are in place, the next launch must detect
        // the conflict again.
        Progress = progress with { InstallId = SDK.GameServer.InstallId };
        SaveProgress();
        KeysState = keys;
        SaveKeysState();

        if (Directory.Exists(OldSavePath)) Directory.Delete(OldSavePath, recursive: true);
        cloudSaveConflict = false;
        CloudSaveLoadedFromServer.SafeInvoke();
        return true;
    }

    /// <summary>
    /// Writes the documents to a new folder beside the current one, and returns the state of each. Skips keys that
    /// would lead outside the new folder.
    /// </summary>
    Dictionary<string, KeyState> WriteNewSave(Dictionary<string, JToken?> data)
    {
        if (Directory.Exists(NewSavePath)) Directory.Delete(NewSavePath, recursive: true);
        Directory.CreateDirectory(NewSavePath);

        var keys = new Dictionary<string, KeyState>();
        foreach (var (key, value) in data)
        {
            if (!SafeFile.TryResolve(NewSavePath, key + ".json", out var path))
            {
                Logger.LogError($"{Tag} Skipped document \"{key}\" in the server's save: not a valid file name");
                continue;
            }
            Write(path, value);
            keys[key] = KeyState.Clean;
        }
        return keys;
    }

    /// <summary>Whether there are changes to upload and no conflict prevents this. Logs the reason if not.</summary>
    bool HasToSave()
    {
        var isClean = KeysState.Values.All(static state => state == KeyState.Clean);
        if (isClean) Logger.Log($"{Tag} Skipping save to cloud save there is no dirty keys to send");
        else if (cloudSaveConflict) Logger.Log($"{Tag} Skipping save to cloud because of unresolved conflict");
        return !isClean && !cloudSaveConflict;
    }

    SaveCallRequest PrepareSaveRequest()
    {
        var json = SerializeChanges();
        Logger.Log($"{Tag} Saving to cloud. Json: {SecretMask.Hide(json)}");

        var save = Convert.ToBase64String(Encoding.UTF8.GetBytes(json));
        var signedText = $"save={save}&synchronize=false&token={SDK.GameServer.Token()}";
        return new() { Save = save, Signature = SDK.GameServer.ComputeSignature(signedText), Synchronize = false };
    }

    /// <summary>
    /// Returns JSON that contains the progress and all documents that are not clean. Their text is copied unchanged.
    /// </summary>
    string SerializeChanges()
    {
        var text = new StringWriter();
        using var json = new JsonTextWriter(text);
        json.WriteStartObject();

        json.WritePropertyName("progress");
        json.WriteRawValue(JSON.Serialize(Progress));

        json.WritePropertyName("data");
        json.WriteStartObject();
        foreach (var (key, state) in KeysState)
        {
            if (state == KeyState.Clean) continue;
            if (ReadText(files.FilePathForKey(key)) is not { } document) continue;

            json.WritePropertyName(key);
            json.WriteRawValue(document);
        }
        json.WriteEndObject();

        json.WriteEndObject();
        return text.ToString();
    }

    /// <summary>Returns the document's text, decrypted if necessary, or null if it is missing.</summary>
    static string? ReadText(string path)
    {
        if (EncryptLocalData) return File.Exists(path) ? JSON.ReadEncryptedFile(path) : null;
        return DocumentFile.ReadBytes(path) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;
    }

    /// <summary>Decodes the server's save, which is Base64-encoded JSON. Returns null if it is invalid.</summary>
    CloudSaveProgressWithData? Decode(string? save)
    {
        try
        {
            var json = Encoding.UTF8.GetString(Convert.FromBase64String(save ?? ""));
            Logger.Log($"{Tag} Loaded json from server: {SecretMask.Hide(json)}");
            return JsonConvert.DeserializeObject<CloudSaveProgressWithData>(json, jsonSettings);
        }
        catch (Exception e) when (e is FormatException or JsonException)
        {
            Logger.LogError($"{Tag} Failed to read the server's save, keeping the local one: {e.Message}");
            return null;
        }
    }

    void ChangeState(KeyState from, KeyState to)
    {
        foreach (var (key, state) in KeysState)
        {
            if (state == from) KeysState[key] = to;
        }
        SaveKeysState();
    }
}
