namespace Corvantis.Notifications;

/// <summary>Tells whether a notification makes sense before it is scheduled.</summary>
public interface INotificationDataValidator
{
    bool IsValid(NotificationData data, NotificationTimeData time);
}

/// <summary>Asks its rules in their order until one says no.</summary>
public sealed class NotificationDataValidator : INotificationDataValidator
{
    readonly List<INotificationDataValidator> rules = [];

    public void AddRule(INotificationDataValidator rule) => rules.Add(rule);

    public bool IsValid(NotificationData data, NotificationTimeData time) => rules.TrueForAll(rule => rule.IsValid(data, time));
}

/// <summary>Without a category there is no channel to show it in.</summary>
public sealed class CategoryNotificationDataValidator : INotificationDataValidator
{
    public bool IsValid(NotificationData data, NotificationTimeData time) => !string.IsNullOrEmpty(data.CategoryIdentifier);
}

/// <summary>The time must be still to come.</summary>
public sealed class FireTimeNotificationDataValidator : INotificationDataValidator
{
    public bool IsValid(NotificationData data, NotificationTimeData time) => time.FireDate >= Time.Local;
}
