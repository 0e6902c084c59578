namespace Corvantis.Notifications;

/// <summary>Checks whether a notification can be scheduled.</summary>
public interface INotificationDataValidator
{
    bool IsValid(NotificationData data, NotificationTimeData time);
}

/// <summary>Combines several rules, all of which must pass.</summary>
public sealed class NotificationDataValidator : INotificationDataValidator
{
    readonly List<INotificationDataValidator> rules = [];

    public void AddRule(INotificationDataValidator rule) => rules.Add(rule);

    public bool IsValid(NotificationData data, NotificationTimeData time) =>
        rules.TrueForAll(rule => rule.IsValid(data, time));
}

/// <summary>Requires a category, because every notification is shown in the channel of its category.</summary>
public sealed class CategoryNotificationDataValidator : INotificationDataValidator
{
    public bool IsValid(NotificationData data, NotificationTimeData time) =>
        !string.IsNullOrEmpty(data.CategoryIdentifier);
}

/// <summary>Requires a delivery time that is not in the past.</summary>
public sealed class FireTimeNotificationDataValidator : INotificationDataValidator
{
    public bool IsValid(NotificationData data, NotificationTimeData time) => time.FireDate >= Time.Local;
}
