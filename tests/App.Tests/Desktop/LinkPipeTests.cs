using Zorvane.Desktop;

namespace Zorvane.Game.Tests.Desktop;

public sealed class LinkPipeTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zorvane-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Every_later_start_hands_its_link_to_the_first()
    {
        using var pipe = new LinkPipe(folder);
        var told = 0;
        pipe.Came += () => told++;

        string[] links = ["zorvane://level/ü", "", "zorvane://a", "zorvane://b"];
        foreach (var link in links) Assert.True(LinkPipe.TrySend(folder, link));

        foreach (var link in links) Assert.Equal(link, pipe.TryTake(out var taken) ? taken : null);
        Assert.True(pipe.IsEmpty);
        Assert.Equal(links.Length, told);
    }

    [Fact]
    public void The_first_is_found_by_any_name_of_its_folder()
    {
        var other = folder + "-link";
        Directory.CreateSymbolicLink(other, folder);
        try
        {
            using var pipe = new LinkPipe(folder);
            foreach (var name in (string[])[folder + "/", Path.Combine(folder, "..", Path.GetFileName(folder)), other])
                Assert.True(LinkPipe.TrySend(name, "zorvane://x"));
        }
        finally { Directory.Delete(other); }
    }

    [Fact]
    public void Nobody_answers_for_another_folder_or_after_the_end()
    {
        Assert.False(LinkPipe.TrySend(folder, "zorvane://x"));
        new LinkPipe(folder).Dispose();
        Assert.False(LinkPipe.TrySend(folder, "zorvane://x"));
    }

    [Fact]
    public void No_pipe_stays_in_the_temporary_folder()
    {
        if (OperatingSystem.IsWindows()) return;   // pipes are no files there
        using var killed = new LinkPipe(folder);
        var left = File.ReadAllText(Path.Combine(folder, "pipe"));
        Assert.True(File.Exists(left));
        var next = new LinkPipe(folder);
        Assert.False(File.Exists(left));
        next.Dispose();
        Assert.False(File.Exists(File.ReadAllText(Path.Combine(folder, "pipe"))));
    }
}
