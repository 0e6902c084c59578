/*
 * Tests the pipe through which a later start of the program passes its link to the first one,
 * found by their common folder.
 */
using Zorvane.Desktop;

namespace Zorvane.Game.Tests.Desktop;

public sealed class LinkPipeTests
{
    /// <summary>
    /// Fresh for each test, so that pipes of different tests never meet.
    /// </summary>
    readonly string folder = Path.Combine(Path.GetTempPath(), Guid.NewGuid().ToString());

    [Fact]
    public void Every_later_start_hands_its_link_to_the_first()
    {
        var received = new List<string>();
        using var pipe = new LinkPipe(folder, received.Add);

        string[] links = ["zorvane://level/ü", "", "zorvane://a", "zorvane://b"];
        foreach (var link in links) Assert.True(LinkPipe.TrySend(folder, link));

        // Compared without waiting: a link must have been received by the time TrySend returns,
        // the empty one too.
        Assert.Equal(links, received);
    }

    [Fact]
    public void Nobody_answers_for_another_folder()
    {
        using var pipe = new LinkPipe(folder, _ => { });

        Assert.False(LinkPipe.TrySend(folder + "2", "zorvane://x"));
    }
}
