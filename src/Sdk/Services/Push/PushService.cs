using Newtonsoft.Json.Linq;

namespace Corvantis.Push;

/// <summary>
/// Stands in for a vendor's push service. Keeps a file with the data that such a service would store, and handles push
/// messages passed on the command line.
/// </summary>
public sealed class PushService
{
    /// <summary>The contents of the file.</summary>
    sealed class StoredState
    {
        public string? AppId;
        public string? UserId;
        public string Token = Guid.NewGuid().ToString();
        public string SubscriptionId = Guid.NewGuid().ToString();
        public Dictionary<string, string> Tags = [];
    }

    readonly string file = Path.Combine(Folders.Root, "push.json");
    readonly StoredState state;

    public PushService() => state = JSON.DeserializeFromFile<StoredState>(file, null) ?? new();

    /// <summary>Raised with the payload when the player has opened a message.</summary>
    public event Action<IReadOnlyDictionary<string, object?>>? Opened;

    /// <summary>
    /// Called when a message arrives while the game is in the foreground. Return false to prevent it from being shown.
    /// </summary>
    public Func<IReadOnlyDictionary<string, object?>, bool>? WillShow { get; set; }

    public string Token => state.Token;
    public string SubscriptionId => state.SubscriptionId;

    /// <param name="userId">The player's external id on the game server.</param>
    public void Start(string appId, string userId)
    {
        state.AppId = appId;
        state.UserId = userId;
        Save();
        Receive(App.OpenedNotification);
        App.NotificationOpened += Receive;
    }

    public Task<IReadOnlyDictionary<string, string>> GetTags() =>
        Task.FromResult<IReadOnlyDictionary<string, string>>(new Dictionary<string, string>(state.Tags));

    public Task SendTag(string name, string value)
    {
        state.Tags[name] = value;
        return Save();
    }

    public Task DeleteTag(string name)
    {
        state.Tags.Remove(name);
        return Save();
    }

    /// <summary>
    /// Handles a push message, which is a JSON object. Ignores other texts, such as the ids of local notifications.
    /// </summary>
    void Receive(string message)
    {
        if (!message.StartsWith('{')) return;

        var json = JSON.DeserializeWithExplicitDefaultValue<JObject>(message, null);
        if (json is null) return;

        Dictionary<string, object?> payload = [];
        foreach (var member in json.Properties()) payload.Add(member.Name, member.Value.ToString());

        // While the game is in the foreground, WillShow can hide the message. The player cannot open it then.
        var isHidden = App.HasFocus && WillShow?.Invoke(payload) == false;
        if (!isHidden) Opened?.Invoke(payload);
    }

    Task Save()
    {
        JSON.SerializeToFileSoon(file, state);
        return Task.CompletedTask;
    }
}
