namespace Corvantis.Popups;

/// <summary>Answers from the remote settings whether a prompt's time has come.</summary>
public static class PopupsTriggerConfigHelper
{
    /// <summary>How often the app was started since a prompt counts, and how many games this run has seen.</summary>
    public readonly record struct TriggerCondition(int AppStart, int GameStart)
    {
        public override string ToString() => $"AppStart: {AppStart}, GameStart: {GameStart}";
    }

    public static PopupTriggerConfig? GetConfig() => SDK.RemoteConfig.GetObject<PopupTriggerConfig>("popups");

    public static IReadOnlyList<string> PopupOrder() => GetConfig()?.Order ?? [];

    /// <summary>Whether the prompt has a place in the order and conditions of its own.</summary>
    public static bool IsConfigured(string name) =>
        GetConfig() is { Order: { } order, Triggers: { } triggers } && order.Contains(name) && triggers.ContainsKey(name);

    public static bool CanShowPopup(string name, TriggerCondition condition)
    {
        foreach (var known in GetConfig()?.Triggers?.GetValueOrDefault(name)?.Conditions ?? [])
        {
            int[] appStarts = known.AppStarts ?? [], gameStarts = known.GameStarts ?? [];
            PopupManager.Tell($"> AppStart: {condition.AppStart} in [{string.Join(", ", appStarts)}], " +
                $"GameStart: {condition.GameStart} in [{string.Join(", ", gameStarts)}]");
            if (appStarts.Contains(condition.AppStart) && gameStarts.Contains(condition.GameStart)) return true;
        }
        return false;
    }
}
