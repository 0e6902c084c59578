using System.Globalization;
using System.Security.Cryptography;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Corvantis;

/// <summary>
/// Named values that tune the game, in three layers: local overrides take precedence over the values last fetched from
/// the game server, which take precedence over the shipped defaults.
/// </summary>
public class RemoteConfig
{
    public const string SimpleStorageKey = "QRVAnalytics/remote_config";

    const string Tag = "[QRVSDK][RemoteConfig]";

    readonly TaskCompletionSource<bool> configFetched = new();
    Dictionary<string, object?>? fetchedValues;

    protected bool initialized;
    protected Dictionary<string, object?>? defaultValues;
    protected Dictionary<string, object?>? localOverrides;
    protected Dictionary<string, object?> values = [];

    /// <summary>Whether fetched values take effect as soon as they arrive.</summary>
    public bool AutoApplyRemoteConfig = true;

    /// <summary>Whether JSON objects are merged with those of the layer below instead of replacing them.</summary>
    public bool EnableDeepMerge;

    /// <summary>
    /// A config with only the shipped defaults, for callers that find the current value missing or invalid.
    /// </summary>
    public RemoteConfig Defaults
    {
        get
        {
            Init();
            return new() { initialized = true, values = defaultValues! };
        }
    }

    /// <summary>
    /// Completes when fetched values have been applied, or when the server has answered without new ones.
    /// </summary>
    public Task<bool> FetchingTask => configFetched.Task;

    public event Action? Fetched;
    public event Action? Updated;

    public void InitDefaultValues(string json) => defaultValues = Parse(json);

    /// <summary>Sets the local overrides. They take effect the next time the values are loaded.</summary>
    public void SetLocalOverrides(string json) => localOverrides = Parse(json);

    /// <summary>Loads the values of all layers, unless they are already loaded.</summary>
    public void Init()
    {
        if (initialized) return;
        var savedValues = SimpleStorage.Instance.Load<Dictionary<string, object?>>(SimpleStorageKey, null);
        LoadRemoteConfig(savedValues);
    }

    public void NewValuesFetched(Dictionary<string, object?> newValues)
    {
        fetchedValues = newValues;
        if (AutoApplyRemoteConfig) ApplyFetchedValues();
        Fetched.SafeInvoke();
    }

    /// <summary>Called when the server has answered without new values.</summary>
    public void NoNewValuesFetched() => configFetched.TrySetResult(true);

    /// <summary>
    /// Applies the fetched values and saves them in the background. Does nothing if there are no new ones.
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

    /// <summary>
    /// Returns the SHA-256 hash of the document with the saved values, or "none" if it does not exist.
    /// </summary>
    public string GetSavedConfigHash()
    {
        var document = DocumentFile.ReadBytes(SimpleStorage.Instance.FilePathForKey(SimpleStorageKey));
        return document is null ? "none" : Convert.ToHexStringLower(SHA256.HashData(document));
    }

    public void LogConfigSaved()
    {
        var payload = new Dictionary<string, string?> { ["hash"] = GetSavedConfigHash() };
        SDK.Analytics.LogEvent("RemoteConfigSaved", payload);
    }

    public bool GetBool(string key) => GetBoolWithExplicitDefaultValue(key, false);
    public int GetInt(string key) => GetIntWithExplicitDefaultValue(key, 0);
    public long GetLong(string key) => GetLongWithExplicitDefaultValue(key, 0);
    public float GetFloat(string key) => GetFloatWithExplicitDefaultValue(key, 0);
    public string? GetString(string key) => GetStringWithExplicitDefaultValue(key, null);

    public bool GetBoolWithExplicitDefaultValue(string key, bool defaultValue) =>
        Get(key, defaultValue, Convert.ToBoolean);

    public int GetIntWithExplicitDefaultValue(string key, int defaultValue) =>
        Get(key, defaultValue, Convert.ToInt32);

    public long GetLongWithExplicitDefaultValue(string key, long defaultValue) =>
        Get(key, defaultValue, Convert.ToInt64);

    public float GetFloatWithExplicitDefaultValue(string key, float defaultValue) =>
        Get(key, defaultValue, Convert.ToSingle);

    /// <summary>
    /// Returns the default if the key is missing or its value has another type. A null value is returned as it is.
    /// </summary>
    public string? GetStringWithExplicitDefaultValue(string key, string? defaultValue)
    {
        Init();
        var isText = values.TryGetValue(key, out var value) && value is null or string;
        return isText ? (string?)value : defaultValue;
    }

    public int[]? GetIntArray(string key, int[]? defaultValue = null) => Get(key, defaultValue, ToIntArray);

    /// <summary>
    /// Deserializes a value. If it is missing, returns the default of the type; if it is invalid, also logs an error.
    /// </summary>
    public T? GetObject<T>(string key)
    {
        Init();
        if (!values.TryGetValue(key, out var value)) return default;

        try { return ToToken(value).ToObject<T>(); }
        catch (Exception e)
        {
            LogInvalidFormat(key, e);
            return default;
        }
    }

    public T[]? GetObjectsArray<T>(string key)
    {
        Init();
        if (!values.TryGetValue(key, out var value)) return null;

        try
        {
            var tokens = (IEnumerable<JToken>)value!;
            return [.. tokens.Select(static token => token.ToObject<T>()!)];
        }
        catch (Exception e)
        {
            LogInvalidFormat(key, e);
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

    void ApplyOverrides(Dictionary<string, object?>? overrides)
    {
        if (overrides is null) return;

        foreach (var (key, value) in overrides)
        {
            if (EnableDeepMerge && value is JContainer above && values.GetValueOrDefault(key) is JContainer below)
            {
                values[key] = Merge(below, above);
            }
            else values[key] = value;
        }
    }

    /// <summary>
    /// Merges into a copy, because the lower layer is used again the next time the values are loaded.
    /// </summary>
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

    static int[] ToIntArray(object? value, IFormatProvider culture)
    {
        if (value is not JArray numbers) throw new InvalidCastException();
        return [.. numbers.Select(element => Convert.ToInt32(((JValue)element).Value, culture))];
    }

    static JToken ToToken(object? value) => value switch
    {
        null => JValue.CreateNull(),
        JToken token => token,
        _ => JToken.FromObject(value),
    };

    static Dictionary<string, object?> Parse(string json) =>
        JsonConvert.DeserializeObject<Dictionary<string, object?>>(json) ?? [];

    static void LogInvalidFormat(string key, Exception e)
    {
        Logger.LogError($"{Tag} Failed to deserialize json object for key \"{key}\"");
        Log.Exception(e);
    }
}
