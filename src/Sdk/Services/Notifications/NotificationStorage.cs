/*
 * Keeps the scheduled notifications in one list per channel and writes the whole object to the
 * preferences under a single key. AddNotification, RemoveNotification and Clear save by themselves
 * after a change. A channel has an entry only while it holds notifications: the first addition
 * creates it and the last removal drops it.
 */
using Newtonsoft.Json;

namespace Corvantis.Notifications;

/// <summary>Stores scheduled notifications, grouped by channel.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class NotificationStorage
{
    const string Key = "AndroidNotificationStoragePushKey";

    /// <summary>
    /// The only serialised member, since the class opts in. Its name is also the JSON name, so
    /// renaming it would orphan saved data.
    /// </summary>
    [JsonProperty] readonly List<StoredNotificationChannelData> storedChannelsData = [];

    /// <summary>
    /// Loads the saved notifications. Returns an empty storage if there are none or they cannot be read.
    /// </summary>
    public static NotificationStorage Load() => PrefsEx.GetObject<NotificationStorage>(Key, null) ?? new();

    public void AddNotification(int id, string channel, string? data)
    {
        var stored = Find(channel);
        if (stored is null)
        {
            stored = new(channel, []);
            storedChannelsData.Add(stored);
        }

        stored.notifications.Add(new(id, channel, data));
        Save();
    }

    public void RemoveNotification(int id, string channel)
    {
        if (Find(channel) is { } stored)
        {
            // Removes one match at most; AddNotification does not reject a repeated id.
            var index = stored.notifications.FindIndex(notification => notification.id == id);
            if (index >= 0) stored.notifications.RemoveAt(index);
            if (stored.notifications is []) storedChannelsData.Remove(stored);
        }
        Save();
    }

    public void Clear()
    {
        if (storedChannelsData is []) return;
        storedChannelsData.Clear();
        Save();
    }

    /// <summary>
    /// Returns the stored list itself, so copy it before removing notifications in a loop over it.
    /// </summary>
    public IReadOnlyList<StoredNotificationData> GetChannelNotifications(string channel) =>
        Find(channel)?.notifications ?? [];

    public void Save()
    {
        PrefsEx.SetObject(Key, this);
        Prefs.SaveSoon();
    }

    StoredNotificationChannelData? Find(string channel) =>
        storedChannelsData.Find(stored => stored.channelId == channel);
}

/// <summary>The notifications of one channel.</summary>
public sealed record StoredNotificationChannelData(string channelId, List<StoredNotificationData> notifications);

/// <summary>A scheduled notification.</summary>
public sealed record StoredNotificationData(int id, string channelId, string? data);
