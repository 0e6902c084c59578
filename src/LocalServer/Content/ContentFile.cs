namespace Zorvane.Server;

/// <summary>A file that the game downloads and keeps until the server names another address for it.</summary>
/// <param name="Edition">The first day of the edition that is served on a day; a file that never changes has one.</param>
/// <param name="Make">Makes the edition that begins on a day.</param>
sealed record ContentFile(string Name, Func<DateOnly, DateOnly> Edition, Func<DateOnly, byte[]> Make)
{
    public ContentFile(string name, Func<byte[]> make) : this(name, static _ => Calendar.Start, _ => make()) { }
}
