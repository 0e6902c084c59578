using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Corvantis.LiveOps;

/// <summary>
/// The player's ids and shop, and the attributes and triggers that are waiting to be sent to the live-ops service.
/// Attributes and triggers survive a restart.
/// </summary>
public sealed class LiveOpsUser
{
    const string UserIdKey = "QRV_LiveOps_UsedId";   // "UsedId" is a typo, but saves use it
    const string AttributesKey = "QRV_LiveOps_Attributes";

    static readonly JsonSerializerSettings jsonSettings = new() { DateParseHandling = DateParseHandling.None };

    readonly string triggerQueueFilePath = Path.Combine(Folders.Files, "LiveOps", "trigger_queue.json");
    readonly Queue<TriggerRequest> triggers = [];
    readonly Dictionary<string, JToken> attributes;
    readonly ILiveOpsLogger logger;

    /// <summary>Whether the triggers of earlier launches have been added to the queue.</summary>
    bool areTriggersLoaded;

    public LiveOpsUser(ILiveOpsLogger logger)
    {
        this.logger = logger;
        attributes = LoadAttributes();
        TryLoadTriggers();
    }

    public string InstallId { get; set; } = "";

    /// <summary>
    /// The id of the player's account, or empty if there is none. Leaving an account discards the pending attributes,
    /// because they belong to it.
    /// </summary>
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

    /// <summary>The shop's catalogue, or null if there is none.</summary>
    public Shop? Shop
    {
        get;
        set
        {
            logger.Log("[QRVLiveOps] Shop updated");
            field = value;
        }
    }

    /// <summary>The triggers that the service has not accepted yet, in the order in which they are sent.</summary>
    public IReadOnlyCollection<TriggerRequest> TriggerQueue => triggers;

    /// <summary>The attributes to send with the next request, with their current values.</summary>
    public LiveOpsRequest.Attribute[] PendingAttributes =>
        [.. from attribute in attributes select new LiveOpsRequest.Attribute(attribute.Key, new(attribute.Value))];

    public void SetAttribute<T>(string key, T value)
    {
        attributes[key] = value is null ? JValue.CreateNull() : JToken.FromObject(value);
        SaveAttributes();
    }

    /// <summary>
    /// Removes attributes that the service has accepted, except those that have changed since they were sent.
    /// </summary>
    public void ClearSentAttributes(IEnumerable<LiveOpsRequest.Attribute> sent)
    {
        foreach (var attribute in sent)
        {
            if (!attributes.TryGetValue(attribute.Key, out var current)) continue;

            var isUnchanged = JToken.DeepEquals(current, attribute.Arguments.Value);
            if (isUnchanged) attributes.Remove(attribute.Key);
        }
        SaveAttributes();
    }

    public TriggerRequest AddTrigger(LiveOpsRequest.Trigger trigger)
    {
        var request = new TriggerRequest(trigger);
        triggers.Enqueue(request);
        SaveTriggerQueue();
        return request;
    }

    /// <summary>Removes the first triggers from the queue, because the service has accepted them.</summary>
    public void RemoveAcceptedTriggers(int count)
    {
        var accepted = new TriggerRequest[count];
        for (var i = 0; i < count; i++) accepted[i] = triggers.Dequeue();
        SaveTriggerQueue();

        foreach (var trigger in accepted) trigger.Accept();
    }

    void SaveTriggerQueue()
    {
        // Save nothing before the triggers of earlier launches are known, because this would replace their file.
        if (!TryLoadTriggers()) return;
        JSON.SerializeToFileSoon(triggerQueueFilePath, triggers.Select(static t => t.Trigger));
    }

    /// <summary>
    /// Adds the triggers of earlier launches to the queue, unless this has been done already. Returns false if their
    /// file cannot be read at the moment, for example because another program has locked it.
    /// </summary>
    bool TryLoadTriggers()
    {
        if (areTriggersLoaded) return true;

        var state = DocumentFile.Read<LiveOpsRequest.Trigger[]>(triggerQueueFilePath, out var savedTriggers);
        if (state == DocumentState.OutOfReach) return false;

        // Add them last, because a request with the first triggers of the queue may be under way.
        foreach (var trigger in savedTriggers ?? []) triggers.Enqueue(new(trigger));
        areTriggersLoaded = true;
        return true;
    }

    void SaveAttributes() => Prefs.SetString(AttributesKey, JSON.Serialize(attributes));

    static Dictionary<string, JToken> LoadAttributes()
    {
        if (!Prefs.Has(AttributesKey)) return [];

        try
        {
            var json = Prefs.GetString(AttributesKey);
            return JsonConvert.DeserializeObject<Dictionary<string, JToken>>(json, jsonSettings) ?? [];
        }
        catch (JsonException e)
        {
            Log.Error($"[QRVLiveOps] Failed to read the saved attributes, ignoring them: {e.Message}");
            return [];
        }
    }
}
