using Corvantis.Popups;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Configs.PopupShowConfig;

/// <summary>
/// Reads the remote config rules that specify at which launches, and after how many games since launch, a popup may be
/// shown.
/// </summary>
public static class PopupsTriggerConfigHelper
{
    /// <param name="AppStart">
    /// The number of launches. <see cref="PopupManager"/> counts them separately for each prompt.
    /// </param>
    /// <param name="GameStart">The number of games started or resumed since launch, except tutorials.</param>
    public readonly record struct TriggerCondition(int AppStart, int GameStart)
    {
        public override string ToString() => $"AppStart: {AppStart}, GameStart: {GameStart}";
    }

    public sealed class PopupTriggerConfig
    {
        [JsonProperty("order")] public IReadOnlyList<string>? Order { get; init; }
        /// <summary>The rules for each popup, by popup name.</summary>
        [JsonProperty("triggers")] public IReadOnlyDictionary<string, PopupTrigger?>? Triggers { get; init; }
    }

    /// <summary>Allows a popup if any of the conditions is met.</summary>
    public sealed class PopupTrigger
    {
        [JsonProperty("conditions")] public IReadOnlyList<Condition?>? Conditions { get; init; }
    }

    public sealed class Condition
    {
        [JsonProperty("app_starts")] public IReadOnlyList<int>? AppStarts { get; init; }
        [JsonProperty("game_starts")] public IReadOnlyList<int>? GameStarts { get; init; }

        internal bool Matches(TriggerCondition counts)
        {
            PopupManager.LogMessage(
                $"> AppStart: {counts.AppStart} in [{List(AppStarts)}], "
                + $"GameStart: {counts.GameStart} in [{List(GameStarts)}]");
            return AppStarts?.Contains(counts.AppStart) == true && GameStarts?.Contains(counts.GameStart) == true;
        }

        static string List(IReadOnlyList<int>? starts) => string.Join(", ", starts ?? []);
    }

    public static PopupTriggerConfig? GetRemoteConfig() => SDK.RemoteConfig.GetObject<PopupTriggerConfig>("popups");

    /// <summary>Returns the names of the popups that <see cref="PopupManager"/> checks, in this order.</summary>
    public static IReadOnlyList<string> PopupOrder() => GetRemoteConfig()?.Order ?? [];

    /// <summary>Returns whether remote config lists the popup both in the order and in the triggers.</summary>
    public static bool IsConfigured(string popupName)
    {
        var config = GetRemoteConfig();
        return config?.Order?.Contains(popupName) == true && config.Triggers?.ContainsKey(popupName) == true;
    }

    /// <summary>
    /// Returns whether the rules allow the popup to be shown. Returns false if the popup has no rules.
    /// </summary>
    public static bool CanShowPopup(string popupName, TriggerCondition condition) =>
        ConditionsFor(popupName).Any(rule => rule.Matches(condition));

    /// <summary>Returns the highest number of launches in the popup's rules, or null if they contain none.</summary>
    public static int? GetMaxAppStartConditionForPopup(string popupName) =>
        ConditionsFor(popupName).SelectMany(static rule => rule.AppStarts ?? []).Max(static start => (int?)start);

    static IEnumerable<Condition> ConditionsFor(string popupName) =>
        GetRemoteConfig()?.Triggers?.GetValueOrDefault(popupName)?.Conditions?.OfType<Condition>() ?? [];
}
