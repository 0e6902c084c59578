using Newtonsoft.Json.Linq;

namespace Corvantis.Push;

/// <summary>
/// Stands in for a vendor's push service: keeps what such a service would know about this install in a file, and handles push messages that
/// are opened from the command line.
/// </summary>
public sealed class PushService
{
    /// <summary>The content of the file.</summary>
    sealed class StoredState
    {
        public string? AppId, UserId;
        public string Token = Guid.NewGuid().ToString(), SubscriptionId = Guid.NewGuid().ToString();
        public Dictionary<string, string> Tags = [];
    }

    readonly string file = Path.Combine(Folders.Root, "push.json");
    readonly StoredState state;

    public PushService() => state = JSON.DeserializeFromFile<StoredState>(file, null) ?? new();

    /// <summary>Raised with the payload when the player has opened a message. May be raised on any thread.</summary>
    public event Action<IReadOnlyDictionary<string, object?>>? Opened;

    /// <summary>
    /// Called when a message arrives while the game is in the foreground. Returning false prevents it from being shown. May be called on
    /// any thread.
    /// </summary>
    public Func<IReadOnlyDictionary<string, object?>, bool>? WillShow { get; set; }

    public string Token => state.Token;
    public string SubscriptionId => state.SubscriptionId;

    /// <param name="userId">The id by which the game server knows the player.</param>
    public void Start(string appId, string userId)
    {
        (state.AppId, state.UserId) = (appId, userId);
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

    /// <summary>Handles a message, which is a JSON object. Anything else belongs to another service and is ignored.</summary>
    void Receive(string message)
    {
        if (!message.StartsWith('{')) return;
        var payload = JSON.DeserializeWithExplicitDefaultValue<JObject>(message, null)?.Properties().ToDictionary(
            static member => member.Name, static member => (object?)member.Value.ToString());
        // While the game is in the foreground, a message must be shown before the player can open it.
        if (payload is not null && (!App.HasFocus || WillShow?.Invoke(payload) != false)) Opened?.Invoke(payload);
    }

    Task Save()
    {
        JSON.SerializeToFileSoon(file, state);
        return Task.CompletedTask;
    }
}
