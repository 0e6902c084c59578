namespace Zorvane.Scripts.Helpers.DateTimeProviders;

/// <summary>A clock, for injection into services.</summary>
public interface IDateTimeProvider
{
    DateTime Now { get; }
}

public sealed class UtcSystemDateTimeProvider : IDateTimeProvider
{
    public DateTime Now => Time.Utc;
}

/// <summary>The time in the player's time zone.</summary>
public sealed class SystemDateTimeProvider : IDateTimeProvider
{
    public DateTime Now => Time.Local;
}

/// <summary>Always returns the same time.</summary>
public sealed class StaticDateTimeProvider(DateTime now) : IDateTimeProvider
{
    public DateTime Now => now;
}
