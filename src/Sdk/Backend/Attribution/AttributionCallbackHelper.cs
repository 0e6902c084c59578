using Newtonsoft.Json;

namespace Corvantis;

/// <summary>
/// Receives the attribution service's callbacks as JSON. On phones, the service finds this object and its methods by
/// name.
/// </summary>
public sealed class AttributionCallbackHelper : Component
{
    /// <summary>The result of resolving a deep link.</summary>
    sealed record DeepLinkResult
    {
        public const string Found = "found";

        [JsonProperty("status")] public string? Status { get; init; }
        [JsonProperty("error")] public string? Error { get; init; }
        [JsonProperty("deepLink")] public Dictionary<string, object?>? DeepLink { get; init; }
    }

    public Action<IReadOnlyDictionary<string, object?>?>? ConversionDataSuccess;
    public Action<IReadOnlyDictionary<string, object?>?>? AppOpenAttribution;
    public Action<IReadOnlyDictionary<string, object?>?>? DeepLinking;

    public void onConversionDataSuccess(string text) =>
        ConversionDataSuccess?.Invoke(Read<Dictionary<string, object?>>(text));

    public void onAppOpenAttribution(string text) =>
        AppOpenAttribution?.Invoke(Read<Dictionary<string, object?>>(text));

    /// <summary>Called when the service reports a failure, which is ignored.</summary>
    public void onConversionDataFail(string text) { }
    /// <inheritdoc cref="onConversionDataFail"/>
    public void onAppOpenAttributionFailure(string text) { }

    public void onDeepLinking(string text)
    {
        if (Read<DeepLinkResult>(text) is not { } result) return;

        var isFound = DeepLinkResult.Found.Equals(result.Status, StringComparison.OrdinalIgnoreCase);
        if (!isFound) return;

        var data = new Dictionary<string, object?>(result.DeepLink ?? []) { ["error"] = result.Error };
        DeepLinking?.Invoke(data);
    }

    static T? Read<T>(string text) where T : class => JSON.DeserializeWithExplicitDefaultValue<T>(text, null);
}
