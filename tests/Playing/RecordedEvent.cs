namespace Zorvane.Playing;

/// <summary>An analytics event as the analytics trackers receive it.</summary>
/// <param name="At">The time at which the event happened, or null if it is reported immediately.</param>
public sealed record RecordedEvent(Event Event, DateTime? At)
{
    public string Name => Event.Name!;

    public IReadOnlyDictionary<string, object?> Payload =>
        Event.PayloadObject ?? Event.PayloadString.ToObjDictionary() ?? [];

    /// <summary>Returns the event's name, arguments, game type and screen, as far as they are set.</summary>
    public override string ToString()
    {
        string?[] words = [Name, Event.ArgumentType, Event.ArgumentValue, Event.GameType, Event.ScreenName];
        return string.Join(' ', words.Where(static word => !string.IsNullOrEmpty(word)));
    }
}
