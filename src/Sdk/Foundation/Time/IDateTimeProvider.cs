namespace Zorvane.Scripts.Helpers.DateTimeProviders;

/// <summary>The clock as services ask for it.</summary>
public interface IDateTimeProvider
{
    DateTime Now { get; }
}

public sealed class UtcSystemDateTimeProvider : IDateTimeProvider
{
    public DateTime Now => Time.Utc;
}

/// <summary>The player's clock.</summary>
public sealed class SystemDateTimeProvider : IDateTimeProvider
{
    public DateTime Now => Time.Local;
}

/// <summary>A clock that stands still.</summary>
public sealed class StaticDateTimeProvider(DateTime now) : IDateTimeProvider
{
    public DateTime Now => now;
}
