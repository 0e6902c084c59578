using Corvantis.Popups;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Configs.PopupShowConfig;

/// <summary>Reads the remote rules that say at which start of the app, and after how many games of that run, a popup may come.</summary>
public static class PopupsTriggerConfigHelper
{
    /// <param name="AppStart">1 for the first start ever.</param>
    /// <param name="GameStart">The games since that start.</param>
    public readonly record struct TriggerCondition(int AppStart, int GameStart)
    {
        public override string ToString() => $"AppStart: {AppStart}, GameStart: {GameStart}";
    }

    public sealed class PopupTriggerConfig
    {
        [JsonProperty("order")] public IReadOnlyList<string>? Order { get; init; }
        /// <summary>By the names of popups.</summary>
        [JsonProperty("triggers")] public IReadOnlyDictionary<string, PopupTrigger?>? Triggers { get; init; }
    }

    /// <summary>Any one of the conditions is enough.</summary>
    public sealed class PopupTrigger
    {
        [JsonProperty("conditions")] public IReadOnlyList<Condition?>? Conditions { get; init; }
    }

    public sealed class Condition
    {
        [JsonProperty("app_starts")] public IReadOnlyList<int>? AppStarts { get; init; }
        [JsonProperty("game_starts")] public IReadOnlyList<int>? GameStarts { get; init; }

        internal bool Matches(TriggerCondition now)
        {
            PopupManager.Tell($"> AppStart: {now.AppStart} in [{List(AppStarts)}], GameStart: {now.GameStart} in [{List(GameStarts)}]");
            return AppStarts?.Contains(now.AppStart) == true && GameStarts?.Contains(now.GameStart) == true;
        }

        static string List(IReadOnlyList<int>? starts) => string.Join(", ", starts ?? []);
    }

    public static PopupTriggerConfig? GetRemoteConfig() => SDK.RemoteConfig.GetObject<PopupTriggerConfig>("popups");

    /// <summary>The popups of consent and permissions, in the order in which they are considered.</summary>
    public static IReadOnlyList<string> PopupOrder() => GetRemoteConfig()?.Order ?? [];

    /// <summary>Whether the popup has a place in the order and rules of its own.</summary>
    public static bool IsConfigured(string popupName) =>
        GetRemoteConfig() is { Order: { } order, Triggers: { } triggers } && order.Contains(popupName) && triggers.ContainsKey(popupName);

    /// <summary>Without a rule a popup never comes.</summary>
    public static bool CanShowPopup(string popupName, TriggerCondition condition) =>
        ConditionsFor(popupName).Any(rule => rule.Matches(condition));

    /// <summary>The last start of the app at which the rules offer the popup, if they name any.</summary>
    public static int? GetMaxAppStartConditionForPopup(string popupName) =>
        ConditionsFor(popupName).SelectMany(static rule => rule.AppStarts ?? []).Max(static start => (int?)start);

    static IEnumerable<Condition> ConditionsFor(string popupName) =>
        GetRemoteConfig()?.Triggers?.GetValueOrDefault(popupName)?.Conditions?.OfType<Condition>() ?? [];
}
