/*
 * LinkPipe receives the links of later launches in the running program, and its static TrySend
 * delivers them from a new launch. Both sides find each other through the data folder, where a
 * file named "pipe" holds the name of the pipe. Received launches wait in a queue that the tests
 * read with TryPeek and RemoveFirst. Each test has a temporary folder of its own; some also lock
 * it, or connect by hand to imitate launches that misbehave.
 */
using System.Diagnostics;
using System.IO.Pipes;
using Zorvane.Desktop;

namespace Zorvane.Game.Tests.Desktop;

public sealed class LinkPipeTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zorvane-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Links_of_later_launches_reach_the_running_program()
    {
        using var pipe = new LinkPipe(folder);
        var launchCount = 0;
        pipe.LaunchReceived += () => launchCount++;

        // The links cover a letter outside ASCII, an empty text and a message of over 100,000
        // characters.
        string[] links = ["zorvane://level/ü", "", "zorvane://a", $"zorvane://{new string('b', 100_000)}"];
        foreach (var link in links) Assert.True(LinkPipe.TrySend(folder, link, notification: $"for {link}"));

        foreach (var link in links)
        {
            Assert.True(pipe.TryPeek(out var launch));
            Assert.Equal(new LaterLaunch(link, $"for {link}"), launch);
            // TryPeek leaves the launch in the queue; without this call the next round would see
            // the same one again.
            pipe.RemoveFirst();
        }
        Assert.True(pipe.IsEmpty);
        Assert.Equal(links.Length, launchCount);
    }

    [Fact]
    public void A_second_launch_passes_its_link_and_notification_to_the_running_program()
    {
        using var pipe = new LinkPipe(folder);
        using var folderLock = LockFolder();

        string[] arguments = ["--data", folder, "--notification", "5", "zorvane://daily"];
        // Runs the entry point inside the test process. The lock must be held before, since it
        // marks the program as already running, and the exit code 0 reports that the launch was
        // passed on.
        Assert.Equal(0, typeof(LinkPipe).Assembly.EntryPoint!.Invoke(null, [arguments]));

        Assert.True(pipe.TryPeek(out var launch));
        Assert.Equal(new LaterLaunch("zorvane://daily", "5"), launch);
    }

    [Fact]
    public void A_second_launch_explains_why_it_opens_no_window()
    {
        var program = Path.Combine(AppContext.BaseDirectory, "Zorvane");
        if (!File.Exists(program + ".dll")) return;   // tests compiled ahead of time contain the program

        using var pipe = new LinkPipe(folder);
        using var folderLock = LockFolder();
        var start = new ProcessStartInfo(program, ["--data", folder]) { RedirectStandardOutput = true };
        using var launch = Process.Start(start)!;

        // ReadToEnd returns when the launched process closes its output, so the test waits for the
        // launch to finish.
        Assert.StartsWith("Zorvane is already running", launch.StandardOutput.ReadToEnd());
    }

    [Fact]
    public void Links_still_arrive_after_a_broken_connection()
    {
        using var pipe = new LinkPipe(folder);
        // The launch disappears without sending a byte, and the pipe has to accept the next one
        // nevertheless.
        Connect().Dispose();

        Assert.True(LinkPipe.TrySend(folder, "zorvane://x"));
    }

    [Fact]
    public void Links_still_arrive_while_earlier_launches_stay_connected()
    {
        using var pipe = new LinkPipe(folder);
        // ToArray opens the three connections now; a lazy sequence would open them only in the
        // loop below, after the link was sent.
        var launches = Enumerable.Range(0, 3).Select(_ => SendNothing()).ToArray();

        Assert.True(LinkPipe.TrySend(folder, "zorvane://x"));

        foreach (var launch in launches) launch.Dispose();

        NamedPipeClientStream SendNothing()
        {
            var launch = Connect();
            launch.Write(new byte[sizeof(int)]);   // the length of an empty message
            // Waits until the program has answered with a 0 byte, so the message is handled but
            // the connection stays open. A closed connection would give -1.
            Assert.Equal(0, launch.ReadByte());
            return launch;
        }
    }

    /// <summary>Locks the data folder, as the running program does.</summary>
    FileStream LockFolder() =>
        new(Path.Combine(folder, "lock"), FileMode.Create, FileAccess.ReadWrite, FileShare.None);

    /// <summary>Connects to the running program without sending anything.</summary>
    NamedPipeClientStream Connect()
    {
        // The name changes with each pipe, so it is read anew for each connection. Connect throws
        // if nobody answers within a second.
        var name = File.ReadAllText(Path.Combine(folder, "pipe"));
        var launch = new NamedPipeClientStream(".", name, PipeDirection.InOut, PipeOptions.CurrentUserOnly);
        launch.Connect(TimeSpan.FromSeconds(1));
        return launch;
    }

    [Fact]
    public void The_running_program_is_found_by_any_path_to_its_data_folder()
    {
        var symbolicLink = folder + "-link";
        Directory.CreateSymbolicLink(symbolicLink, folder);
        try
        {
            using var pipe = new LinkPipe(folder);
            // The same folder is written with a trailing slash, with a detour through its parent
            // and as a symbolic link.
            string[] paths = [folder + "/", Path.Combine(folder, "..", Path.GetFileName(folder)), symbolicLink];
            // Deleting the link afterwards leaves the folder itself to Dispose.
            foreach (var path in paths) Assert.True(LinkPipe.TrySend(path, "zorvane://x"));
        }
        finally { Directory.Delete(symbolicLink); }
    }

    [Fact]
    public void Sending_fails_before_the_program_starts_while_it_ends_and_afterwards()
    {
        Assert.False(LinkPipe.TrySend(folder, "zorvane://x"));

        var pipe = new LinkPipe(folder);
        // The pipe is closed while it reports the launch, so the sender must not be told that its
        // link has arrived.
        pipe.LaunchReceived += pipe.Dispose;
        Assert.False(LinkPipe.TrySend(folder, "zorvane://x"));

        Assert.False(LinkPipe.TrySend(folder, "zorvane://x"));
    }

    [Fact]
    public void Pipes_of_killed_and_closed_programs_are_deleted_and_replaced()
    {
        if (OperatingSystem.IsWindows()) return;   // named pipes are not files there

        // This pipe stays undisposed while the next one starts, as if its program had been killed,
        // so its file is still there to be cleaned up.
        using var killedPipe = new LinkPipe(folder);
        var killedPipeFile = File.ReadAllText(Path.Combine(folder, "pipe"));
        Assert.True(File.Exists(killedPipeFile));

        var nextPipe = new LinkPipe(folder);
        Assert.False(File.Exists(killedPipeFile));
        Assert.True(LinkPipe.TrySend(folder, "zorvane://x"));

        nextPipe.Dispose();
        // The file "pipe" outlasts the pipe and still holds its name, but the pipe with that name
        // must be gone.
        Assert.False(File.Exists(File.ReadAllText(Path.Combine(folder, "pipe"))));
    }
}
