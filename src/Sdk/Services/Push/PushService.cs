using Newtonsoft.Json.Linq;

namespace Corvantis.Push;

/// <summary>
/// Stands where a vendor's push service would: keeps in a file what that would know of the install, and takes what is opened from the
/// command line for a message of its own.
/// </summary>
public sealed class PushService
{
    /// <summary>What the file holds.</summary>
    sealed class Kept
    {
        public string? AppId, UserId;
        public string Token = Guid.NewGuid().ToString(), SubscriptionId = Guid.NewGuid().ToString();
        public Dictionary<string, string> Tags = [];
    }

    readonly string file = Path.Combine(Folders.Root, "push.json");
    readonly Kept kept;

    public PushService() => kept = JSON.DeserializeFromFile<Kept>(file, null) ?? new();

    /// <summary>The player has opened a message; tells what that carried. May come from any thread.</summary>
    public event Action<IReadOnlyDictionary<string, object?>>? Opened;

    /// <summary>Asked, on any thread, when a message comes while the game is in front: false keeps it from being shown.</summary>
    public Func<IReadOnlyDictionary<string, object?>, bool>? WillShow { get; set; }

    public string Token => kept.Token;
    public string SubscriptionId => kept.SubscriptionId;

    /// <param name="userId">By which the game server knows the player.</param>
    public void Start(string appId, string userId)
    {
        (kept.AppId, kept.UserId) = (appId, userId);
        Save();
        Receive(App.OpenedNotification);
        App.NotificationOpened += Receive;
    }

    public Task<IReadOnlyDictionary<string, string>> GetTags() =>
        Task.FromResult<IReadOnlyDictionary<string, string>>(new Dictionary<string, string>(kept.Tags));

    public Task SendTag(string name, string value)
    {
        kept.Tags[name] = value;
        return Save();
    }

    public Task DeleteTag(string name)
    {
        kept.Tags.Remove(name);
        return Save();
    }

    /// <summary>Takes what a message carries, as a JSON object; anything else is not from here.</summary>
    void Receive(string message)
    {
        if (!message.StartsWith('{')) return;
        var payload = JSON.DeserializeWithExplicitDefaultValue<JObject>(message, null)?.Properties().ToDictionary(
            static member => member.Name, static member => (object?)member.Value.ToString());
        // What comes in front of the game has to be seen there before it can be opened.
        if (payload is not null && (!App.HasFocus || WillShow?.Invoke(payload) != false)) Opened?.Invoke(payload);
    }

    Task Save()
    {
        JSON.SerializeToFileSoon(file, kept);
        return Task.CompletedTask;
    }
}
