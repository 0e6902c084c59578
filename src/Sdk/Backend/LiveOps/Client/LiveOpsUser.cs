using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Corvantis.LiveOps;

/// <summary>What the client knows of its player, and what the service has yet to hear. It outlives the run.</summary>
public sealed class LiveOpsUser
{
    const string UserIdKey = "QRV_LiveOps_UsedId", AttributesKey = "QRV_LiveOps_Attributes";   // the spelling is that of existing saves

    static readonly JsonSerializerSettings plainTexts = new() { DateParseHandling = DateParseHandling.None };

    readonly string triggerQueueFilePath = Path.Combine(Folders.Files, "LiveOps", "trigger_queue.json");
    readonly Queue<TriggerRequest> triggers = [];
    readonly Dictionary<string, JToken> attributes;
    readonly ILiveOpsLogger logger;

    public LiveOpsUser(ILiveOpsLogger logger)
    {
        this.logger = logger;
        attributes = LoadAttributes();
        foreach (var trigger in JSON.DeserializeFromFile<LiveOpsRequest.Trigger[]>(triggerQueueFilePath, null) ?? [])
            triggers.Enqueue(new(trigger));
    }

    public string InstallId { get; set; } = "";

    /// <summary>The account, empty while there is none. What was to be told about one account is never told about another.</summary>
    public string UserId
    {
        get => Prefs.GetString(UserIdKey);
        set
        {
            if (UserId.Length > 0 && UserId != value)
            {
                attributes.Clear();
                SaveAttributes();
            }
            Prefs.SetString(UserIdKey, value);
        }
    }

    /// <summary>The catalogue as it was last known; null while none has come.</summary>
    public Shop? Shop
    {
        get;
        set
        {
            logger.Log("[QRVLiveOps] Shop updated");
            field = value;
        }
    }

    public bool LastShopRequestWasSuccessful { get; set; }

    /// <summary>The triggers that the service has not accepted yet, the oldest first.</summary>
    public IReadOnlyCollection<TriggerRequest> TriggerQueue => triggers;

    /// <summary>The facts that the service has not accepted yet, as they are now.</summary>
    public LiveOpsRequest.Attribute[] PendingAttributes =>
        [.. from attribute in attributes select new LiveOpsRequest.Attribute(attribute.Key, new(attribute.Value))];

    public void SetAttribute<T>(string key, T value)
    {
        attributes[key] = value is null ? JValue.CreateNull() : JToken.FromObject(value);
        SaveAttributes();
    }

    /// <summary>Forgets what the service has accepted; a fact that changed since it was sent goes out again.</summary>
    public void ClearSentAttributes(IEnumerable<LiveOpsRequest.Attribute> sent)
    {
        foreach (var attribute in sent)
            if (attributes.TryGetValue(attribute.Key, out var current) && JToken.DeepEquals(current, attribute.Arguments.Value))
                attributes.Remove(attribute.Key);
        SaveAttributes();
    }

    public TriggerRequest AddTrigger(LiveOpsRequest.Trigger trigger)
    {
        var request = new TriggerRequest(trigger);
        triggers.Enqueue(request);
        SaveTriggerQueue();
        return request;
    }

    /// <summary>Takes the oldest triggers out of the queue: the service has them.</summary>
    public void ReleaseTriggers(int count)
    {
        var accepted = Enumerable.Range(0, count).Select(_ => triggers.Dequeue()).ToArray();
        SaveTriggerQueue();
        foreach (var trigger in accepted) trigger.Accept();
    }

    void SaveTriggerQueue() => JSON.SerializeToFileSoon(triggerQueueFilePath, triggers.Select(static t => t.Trigger));

    void SaveAttributes() => Prefs.SetString(AttributesKey, JSON.Serialize(attributes));

    static Dictionary<string, JToken> LoadAttributes()
    {
        if (!Prefs.Has(AttributesKey)) return [];
        try { return JsonConvert.DeserializeObject<Dictionary<string, JToken>>(Prefs.GetString(AttributesKey), plainTexts) ?? []; }
        catch (JsonException e)
        {
            Log.Error($"[QRVLiveOps] The attributes of the last run cannot be read and are left out: {e.Message}");
            return [];
        }
    }
}
