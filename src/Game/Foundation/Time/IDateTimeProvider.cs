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
