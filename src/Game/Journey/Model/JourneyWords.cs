namespace Zorvane.Scripts.Managers.ProgressEvents;

static class JourneyWords
{
    /// <summary>Servers name journeys in plain words, and by a term for the languages that the game can say it in.</summary>
    public static void Say(this Localized label, string? term, string? words)
    {
        if (words is not null) label.Get<TextLabel>()!.Text = words;
        label.Term = term;
        label.Refresh();   // the same term as before changes nothing by itself
    }
}
