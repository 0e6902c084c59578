namespace Zorvane.Server;

/// <summary>
/// A file that clients download. Its URL changes when its content does, so that clients can cache it by URL.
/// </summary>
/// <param name="Edition">
/// Returns the first day of the edition that is valid on the given date. A file that never changes has only one
/// edition.
/// </param>
/// <param name="Make">Creates the edition that begins on the given day.</param>
sealed record ContentFile(string Name, Func<DateOnly, DateOnly> Edition, Func<DateOnly, byte[]> Make)
{
    public ContentFile(string name, Func<byte[]> make) : this(name, static _ => Calendar.Start, _ => make()) { }

    /// <summary>Whether clients keep their copy until the next edition, even if the game is updated.</summary>
    public bool OutlivesUpdates { get; init; }
}
