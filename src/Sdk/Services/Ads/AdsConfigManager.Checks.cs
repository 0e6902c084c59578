namespace Corvantis.Ads;

// The restrictions specified by remote config, with the timer and counters that they rely on.
public sealed partial class AdsConfigManager
{
    /// <summary>
    /// A counter provided by the game. Rules check how much it has increased since it was registered or last restarted.
    /// </summary>
    sealed class CustomCounter(Func<int> count)
    {
        public int Count => count();
        public int CountAtRestart { get; private set; } = count();

        public void Restart() => CountAtRestart = count();
    }

    /// <summary>How often the restrictions for new players have been checked, regardless of the result.</summary>
    readonly PrefsValue<int> newcomersCount = new("QRV_AdConfig_NewcomersIntertstitialCount", 0);
    readonly Dictionary<string, CustomCounter> counters = [];
    readonly Random random = new();

    /// <summary>
    /// The time from which time-based rules measure, for all placements. Far in the past until it is reset for the
    /// first time after launch.
    /// </summary>
    DateTimeWithPause interstitialTimer;
    int passedChecks;

    IEnumerable<AdsConfig.Rule> Rules =>
        from placement in Config?.Placements.Values.AsEnumerable() ?? []
        from @group in placement?.Interstitial?.Frequency?.Groups ?? []
        from rule in @group.Rules
        select rule;

    /// <summary>Registers a counter for custom rules. Does nothing if the key is already in use.</summary>
    public void RegisterCustomCounter(string key, Func<int> counter)
    {
        if (!counters.ContainsKey(key)) counters.Add(key, new(counter));
    }

    public void UnregisterCustomCounter(string key) => counters.Remove(key);

    public bool CheckNewcomersRestrictions(string placementId)
    {
        var rules = FindPlacement(placementId)?.Interstitial?.Newcomers;
        if (rules is null) return true;

        var count = ++newcomersCount.Value;
        if (rules.FirstSessionOnly && !SDK.Stats.FirstStartup) return true;

        var isCountPassed = count > rules.BlockFirstImpressions;
        Logger.Log($"{Tag} Newcomers count rule: {count} > {rules.BlockFirstImpressions} -> {isCountPassed}");
        if (!isCountPassed) return false;

        var played = SDK.Stats.LifetimeSessionLength(rules.TimerCountsInBackground);
        var isTimePassed = played > rules.BlockFirstSeconds;
        Logger.Log($"{Tag} Newcomers time rule: {played} > {rules.BlockFirstSeconds} -> {isTimePassed}");
        return isTimePassed;
    }

    public bool CheckFrequencyRestrictions(string placementId)
    {
        var rules = FindPlacement(placementId)?.Interstitial?.Frequency;
        return rules is null || Join(rules.Operator, rules.Groups, CheckGroupRules);
    }

    public bool CheckGroupRules(AdsConfig.Group group) => Join(group.Operator, group.Rules, CheckRule);

    public bool CheckRule(AdsConfig.Rule rule) => rule.Type switch
    {
        RuleTypeTimeBased => CheckTimeBasedRule(rule),
        RuleTypeCustom => CheckCustomRule(rule),
        _ => true,
    };

    public bool CheckTimeBasedRule(AdsConfig.Rule rule)
    {
        var elapsed = interstitialTimer.SecondsPassed(rule.TimerCountsInBackground);
        var threshold = rule.MinTime + rule.MinTimeAdjustment * passedChecks;
        if (rule.MinTimeMaxValue != 0) threshold = Math.Min(threshold, rule.MinTimeMaxValue);

        var isPassed = elapsed > threshold;
        Logger.Log($"{Tag} Checking time based rule: {elapsed} > {threshold} -> {isPassed}");
        return isPassed;
    }

    public bool CheckCustomRule(AdsConfig.Rule rule)
    {
        if (rule.Key is null || !counters.TryGetValue(rule.Key, out var counter)) return true;

        var count = counter.Count;
        var before = counter.CountAtRestart;
        var isPassed = count - before >= rule.MinCount;
        Logger.Log(
            $"{Tag} Checking custom counter rule \"{rule.Key}\": {count} - {before} > {rule.MinCount} -> {isPassed}");
        return isPassed;
    }

    public bool CheckProbabilityRestrictions(string placementId)
    {
        var drawn = random.NextDouble();
        var probability = FindPlacement(placementId)?.InterstitialProbability ?? 0;
        var isPassed = drawn <= probability;
        Logger.Log($"{Tag} Checking probability: random = {drawn}, probability = {probability} -> {isPassed}");
        return isPassed;
    }

    /// <summary>
    /// Resets the timer and the counters, but only those whose rules specify that a rewarded video resets them.
    /// </summary>
    public void RewardedVideoShown()
    {
        var resetsTimer = Rules.Any(static rule => rule is { Type: RuleTypeTimeBased, ResetAfterRewardedVideo: true });
        if (resetsTimer) interstitialTimer = DateTimeWithPause.UtcNow;

        foreach (var rule in Rules)
        {
            if (rule is not { Type: RuleTypeCustom, ResetAfterRewardedVideo: true, Key: { } key }) continue;
            if (counters.TryGetValue(key, out var counter)) counter.Restart();
        }
    }

    void ResetTimerAndCounters()
    {
        var resetsTimer = Rules.Any(static rule => rule is { Type: RuleTypeTimeBased, ResetAfterInterstitial: true });
        if (resetsTimer) interstitialTimer = DateTimeWithPause.UtcNow;

        passedChecks++;
        foreach (var counter in counters.Values) counter.Restart();
    }

    /// <summary>
    /// Combines the results of all checks with "and" or "or". Returns false if the operator is neither. Always runs
    /// every check.
    /// </summary>
    static bool Join<T>(string? operation, List<T> items, Func<T, bool> check)
    {
        var result = operation == "and";
        foreach (var item in items)
        {
            var isPassed = check(item);
            if (operation == "and") result &= isPassed;
            else if (operation == "or") result |= isPassed;
        }
        return result;
    }
}
