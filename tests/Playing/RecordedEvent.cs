namespace Zorvane.Playing;

/// <summary>An analytics event as its trackers receive it.</summary>
/// <param name="At">When the event happened, if it was reported later.</param>
public sealed record RecordedEvent(Event Event, DateTime? At)
{
    public string Name => Event.Name!;
    public IReadOnlyDictionary<string, object?> Payload => Event.PayloadObject ?? Event.PayloadString.ToObjDictionary() ?? [];

    /// <summary>Returns the name and the arguments of the event without its payload.</summary>
    public override string ToString() =>
        string.Join(' ', new[] { Name, Event.ArgumentType, Event.ArgumentValue, Event.GameType, Event.ScreenName }
            .Where(static word => !string.IsNullOrEmpty(word)));
}
