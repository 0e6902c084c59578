using System.Globalization;
using System.Security.Cryptography;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Corvantis;

/// <summary>
/// One table of named values that tunes the system: the shipped defaults, over them the values last fetched from the game
/// server, over those the local overrides. Every reader names its own fallback.
/// </summary>
public class RemoteConfig
{
    public const string SimpleStorageKey = "QRVAnalytics/remote_config";

    const string Tag = "[QRVSDK][RemoteConfig]";

    readonly TaskCompletionSource<bool> configFetched = new();
    Dictionary<string, object?>? fetchedValues;

    protected bool initialized;
    protected Dictionary<string, object?>? defaultValues, localOverrides;
    protected Dictionary<string, object?> values = [];

    /// <summary>Applies fetched values as they come.</summary>
    public bool AutoApplyRemoteConfig = true;

    /// <summary>Merges objects into those below instead of replacing them.</summary>
    public bool EnableDeepMerge;

    /// <summary>The shipped defaults alone, for a reader to whom the table's own value is of no use.</summary>
    public RemoteConfig Shipped
    {
        get
        {
            Init();
            return new() { initialized = true, values = defaultValues! };
        }
    }

    /// <summary>Ends when the server's values are in force for the first time in this run.</summary>
    public Task<bool> FetchingTask => configFetched.Task;

    public event Action? Fetched, Updated;

    public void InitDefaultValues(string json) => defaultValues = Parse(json);

    /// <summary>Takes effect when the table is built the next time.</summary>
    public void SetLocalOverrides(string json) => localOverrides = Parse(json);

    /// <summary>Builds the table from the defaults and the values of the last fetch, unless it is there.</summary>
    public void Init()
    {
        if (!initialized) LoadRemoteConfig(SimpleStorage.Instance.Load<Dictionary<string, object?>>(SimpleStorageKey, null));
    }

    public void NewValuesFetched(Dictionary<string, object?> newValues)
    {
        fetchedValues = newValues;
        if (AutoApplyRemoteConfig) ApplyFetchedValues();
        Fetched.SafeInvoke();
    }

    /// <summary>The server has no others than those of the last fetch.</summary>
    public void NothingNewFetched() => configFetched.TrySetResult(true);

    /// <summary>
    /// Keeps the waiting values on the device and rebuilds the table over them; without room on the disk they count for this run.
    /// </summary>
    public void ApplyFetchedValues()
    {
        if (fetchedValues is null) return;
        SimpleStorage.Instance.Save(SimpleStorageKey, fetchedValues);
        LogConfigSaved();
        LoadRemoteConfig(fetchedValues);
        configFetched.TrySetResult(true);
        fetchedValues = null;
        Updated.SafeInvoke();
    }

    /// <summary>The digest of the values on the device, "none" without any.</summary>
    public string GetSavedConfigHash() =>
        DocumentFile.ReadBytes(SimpleStorage.Instance.FilePathForKey(SimpleStorageKey)) is { } text
            ? Convert.ToHexStringLower(SHA256.HashData(text))
            : "none";

    public void LogConfigSaved() =>
        SDK.Analytics.LogEvent("RemoteConfigSaved", new Dictionary<string, string?> { ["hash"] = GetSavedConfigHash() });

    public bool GetBool(string key) => GetBoolWithExplicitDefaultValue(key, false);
    public int GetInt(string key) => GetIntWithExplicitDefaultValue(key, 0);
    public long GetLong(string key) => GetLongWithExplicitDefaultValue(key, 0);
    public float GetFloat(string key) => GetFloatWithExplicitDefaultValue(key, 0);
    public string? GetString(string key) => GetStringWithExplicitDefaultValue(key, null);

    public bool GetBoolWithExplicitDefaultValue(string key, bool defaultValue) => Get(key, defaultValue, Convert.ToBoolean);
    public int GetIntWithExplicitDefaultValue(string key, int defaultValue) => Get(key, defaultValue, Convert.ToInt32);
    public long GetLongWithExplicitDefaultValue(string key, long defaultValue) => Get(key, defaultValue, Convert.ToInt64);
    public float GetFloatWithExplicitDefaultValue(string key, float defaultValue) => Get(key, defaultValue, Convert.ToSingle);

    /// <summary>Only texts count; nothing is turned into one.</summary>
    public string? GetStringWithExplicitDefaultValue(string key, string? defaultValue)
    {
        Init();
        return values.TryGetValue(key, out var value) && value is null or string ? (string?)value : defaultValue;
    }

    public int[]? GetIntArray(string key, int[]? defaultValue = null) => Get(key, defaultValue, static (value, culture) =>
        value is JArray numbers
            ? [.. numbers.Select(element => Convert.ToInt32(((JValue)element).Value, culture))]
            : throw new InvalidCastException());

    /// <summary>A record from an object of the table; null when it is missing or, with an error in the log, of another form.</summary>
    public T? GetObject<T>(string key)
    {
        Init();
        if (!values.TryGetValue(key, out var value)) return default;
        try { return (value is null ? JValue.CreateNull() : value as JToken ?? JToken.FromObject(value)).ToObject<T>(); }
        catch (Exception e)
        {
            LogWrongForm(key, e);
            return default;
        }
    }

    public T[]? GetObjectsArray<T>(string key)
    {
        Init();
        if (!values.TryGetValue(key, out var value)) return null;
        try { return [.. ((IEnumerable<JToken>)value!).Select(static token => token.ToObject<T>()!)]; }
        catch (Exception e)
        {
            LogWrongForm(key, e);
            return null;
        }
    }

    protected void LoadRemoteConfig(Dictionary<string, object?>? overrides)
    {
        defaultValues ??= Parse(Resources.Text("RemoteConfig") ?? "{}");
        values = new(defaultValues);
        ApplyOverrides(overrides);
        ApplyOverrides(localOverrides);
        initialized = true;
    }

    void ApplyOverrides(Dictionary<string, object?>? set)
    {
        if (set is null) return;
        foreach (var (key, value) in set)
            values[key] = EnableDeepMerge && value is JContainer above && values.GetValueOrDefault(key) is JContainer below
                ? Merge(below, above)
                : value;
    }

    /// <summary>Makes a new object: those below serve again when the table is built the next time.</summary>
    static JContainer Merge(JContainer below, JContainer above)
    {
        var merged = (JContainer)below.DeepClone();
        merged.Merge(above, new()
        {
            MergeArrayHandling = MergeArrayHandling.Replace,
            MergeNullValueHandling = MergeNullValueHandling.Ignore,
        });
        return merged;
    }

    T Get<T>(string key, T defaultValue, Func<object?, IFormatProvider, T> convert)
    {
        Init();
        if (!values.TryGetValue(key, out var value)) return defaultValue;
        try { return convert(value, CultureInfo.InvariantCulture); }
        catch (Exception e) when (e is FormatException or InvalidCastException or OverflowException)
        {
            return defaultValue;
        }
    }

    static Dictionary<string, object?> Parse(string json) => JsonConvert.DeserializeObject<Dictionary<string, object?>>(json) ?? [];

    static void LogWrongForm(string key, Exception e)
    {
        Logger.LogError($"{Tag} Failed to deserialize json object for key \"{key}\"");
        Log.Exception(e);
    }
}
