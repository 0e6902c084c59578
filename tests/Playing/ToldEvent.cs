namespace Zorvane.Playing;

/// <summary>An event of the analytics, as its trackers get it.</summary>
/// <param name="At">When it happened, if that was before it was told.</param>
public sealed record ToldEvent(Event Event, DateTime? At)
{
    public string Name => Event.Name!;
    public IReadOnlyDictionary<string, object?> Payload => Event.PayloadObject ?? Event.PayloadString.ToObjDictionary() ?? [];

    /// <summary>What it says besides its payload.</summary>
    public override string ToString() =>
        string.Join(' ', new[] { Name, Event.ArgumentType, Event.ArgumentValue, Event.GameType, Event.ScreenName }
            .Where(static word => !string.IsNullOrEmpty(word)));
}
