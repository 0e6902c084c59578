/*
 * Pushes player attributes to the live-ops client, each through SetAttribute, which logs the value
 * and forwards it. Init wires change events to the update methods and sends a first round, so
 * later values go out when something changes. It also hands this object to the score and
 * interstitial helpers, which report through it. Two further inputs bypass those updates: the
 * install trigger, guarded by a saved flag, and the game server's init response, which supplies
 * the user id and experiment variants.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.LiveOps;

/// <summary>Reports attributes of the player, such as coins and journey progress, to the live-ops service.</summary>
public sealed class LiveOpsAttributes(
    ILiveOps liveOps,
    DateChangeTracker dates,
    ICoinsAmountProvider coins,
    IJourneyManager journey,
    IJourneySaveManager journeySaves,
    CompletedGamesHistory games,
    IAdManager ads,
    ISavedValue<InterstitialHistory> interstitials) : ILiveOpsAttributes
{
    const string SettingsKey = "liveops_attributes";

    readonly PrefsValue<bool> appInstallSent = new("QRV_LiveOps_AppInstall_Sent", false);
    bool isInitialized;

    public void SetAttribute<TValue>(string key, TValue value)
    {
        // The JSON is only for the log; the client receives the typed value itself.
        var json = JsonConvert.SerializeObject(value);
        ZorvaneLogger.Log($"Setting attribute {key} to {json}", ZorvaneLogger.Context.LiveOps);
        liveOps.SetAttribute(key, value);
    }

    public void Init()
    {
        // A second call would subscribe every handler again and send each update twice.
        if (isInitialized) return;
        isInitialized = true;

        dates.OnDateChanged += UpdateAllAttributes;
        journeySaves.LevelCompleted += UpdateJourneyAttributes;
        journey.ActiveJourneyUpdated += _ => UpdateJourneyAttributes();
        coins.OnChangeObserved += UpdateCoinsBalanceAttributeValue;

        var scores = new LiveOpsGamesStatsTracker(games, this);
        games.OnRecordAdded += scores.Update;
        UpdateAllAttributes();
        // UpdateAllAttributes leaves out the score statistics, so their first report needs its own
        // call.
        scores.Update();

        var adverts = new LiveOpsInterstitialsAttributesCalculator(this, interstitials);
        ads.AdShown += result =>
        {
            // Revenue counts only when the check passed and the ad was shown; the check's result
            // is recorded either way, and after the revenue.
            if (result is { AdCheckResult: true, ShowResult.WasShown: true }) adverts.HandleAdShown(result.Revenue);
            adverts.HandleAdCheckCompleted(result.AdCheckResult);
        };

        ReportInstall();
        SDK.GameServer.RegisterInitCallHandler(OnGameServerInitCall);
    }

    void UpdateAllAttributes()
    {
        UpdateJourneyAttributes();
        UpdateCoinsBalanceAttributeValue();
    }

    void UpdateCoinsBalanceAttributeValue() => SetAttribute("coins_balance_amount", coins.Value);

    void UpdateJourneyAttributes() =>
        LiveOpsJourneyAttributesCalculator.RecalculateAttributes(
            journeySaves.EventsSaves, journey.ActiveProgressionEventData, this);

    /// <summary>Reports the app's installation to the live-ops service, once per install.</summary>
    void ReportInstall()
    {
        if (appInstallSent.Value) return;

        var installed = TimeUtils.UnixTimestampFromDateTime(SDK.Stats.InstallDate);
        var isSent = liveOps.Trigger("app_install", new() { ["ts"] = installed });
        // The flag is saved only after a successful trigger, so a false result leaves the report
        // to be tried again by the next launch's Init.
        if (isSent) appInstallSent.Value = true;
    }

    void OnGameServerInitCall(InitCallResponse response)
    {
        liveOps.SetUserId(response.Account?.PublicId);

        if (response.Settings?.GetValueOrDefault(SettingsKey) is not { } settings) return;
        // With null variants nothing is sent, so an earlier value is not overwritten.
        if (ReadVariants(settings) is { } variants) SetAttribute("gs_experiment_variant", variants);
    }

    /// <summary>
    /// Returns the experiment variants that the game server assigned to the player. The setting can be an object or a
    /// JSON string.
    /// </summary>
    static int[]? ReadVariants(object settings)
    {
        try
        {
            // A token is used as it is, a string is parsed, and another object is serialised
            // first. For example, the string {"ab_variant_ids":[3,7]} gives [3,7], while JSON that
            // is not an object, or lacks the key, gives null.
            var json = settings as JToken ?? JToken.Parse(settings as string ?? JsonConvert.SerializeObject(settings));
            return (json as JObject)?["ab_variant_ids"]?.ToObject<int[]>();
        }
        catch (Exception e) when (e is JsonException or ArgumentException or FormatException or OverflowException)
        {
            ZorvaneLogger.Log(
                $"Ignored the invalid setting \"{SettingsKey}\": {e.Message}", ZorvaneLogger.Context.LiveOps);
            return null;
        }
    }
}
