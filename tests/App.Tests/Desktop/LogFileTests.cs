/*
 * One test kills the real program to see that its log is already on disk, and the other writes
 * through LogFile directly. There each call of Launch opens a new LogFile at the same path, so the
 * log of the launch before moves to a file ending in ".old".
 */
using System.Diagnostics;
using System.Text;
using Zorvane.Desktop;

namespace Zorvane.Game.Tests.Desktop;

public sealed class LogFileTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("zorvane-");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public void A_killed_program_leaves_a_log_of_what_it_has_printed()
    {
        var program = Path.Combine(AppContext.BaseDirectory, "Zorvane");
        if (!File.Exists(program + ".dll")) return;   // tests compiled ahead of time contain the program

        using var game = Process.Start(new ProcessStartInfo(program, ["--data", folder.FullName])
        {
            RedirectStandardError = true,
            Environment =
            {
                ["SDL_VIDEO_DRIVER"] = "dummy",
                ["SDL_AUDIO_DRIVER"] = "dummy",
                ["TMPDIR"] = folder.FullName,   // for its pipe, which remains
            },
        })!;
        var firstLine = game.StandardError.ReadLine()!;
        var path = Path.Combine(folder.FullName, "Cache", "log.txt");
        // The program is killed only when the log has content or ten seconds have passed; in the
        // latter case, reading or comparing the file fails below.
        SpinWait.SpinUntil(() => new FileInfo(path) is { Exists: true, Length: > 0 }, TimeSpan.FromSeconds(10));
        game.Kill();
        game.WaitForExit();

        Assert.StartsWith(firstLine, File.ReadAllText(path));
    }

    [Fact]
    public void A_flood_of_errors_displaces_neither_the_first_and_last_lines_nor_the_log_of_the_launch_before()
    {
        var path = Path.Combine(folder.FullName, "log.txt");
        Launch(static log => log.WriteLine("earlier launch"));

        Launch(static log =>
        {
            log.WriteLine("cause");
            // The loop writes 300 × 10,000 characters, about 3 MB, which exceeds the limit of 2 <<
            // 20 = 2,097,152 bytes checked below. The log therefore has to drop lines from the
            // middle.
            for (var i = 0; i < 300; i++)
            {
                log.WriteLine(new string('e', 10_000));
                DiskQueue.Finish();
            }
            log.WriteLine("crash");
        });

        var lines = File.ReadAllLines(path);
        Assert.Equal("cause", lines[0]);
        Assert.Equal("crash", lines[^1]);
        Assert.True(new FileInfo(path).Length < 2 << 20);
        // The flood must not move its own beginning to this file, which would overwrite the
        // earlier log.
        Assert.Equal("earlier launch", File.ReadAllText(path + ".old").TrimEnd());

        void Launch(Action<LogFile> write)
        {
            // The console throws on writing, so these logs also show that the file is written
            // without a usable standard error.
            using var log = new LogFile(new ClosedConsole(), path);
            write(log);
            DiskQueue.Finish();
        }
    }

    /// <summary>The standard error of a program that was started without one.</summary>
    sealed class ClosedConsole : TextWriter
    {
        public override Encoding Encoding => Encoding.UTF8;
        public override void Write(string? text) => throw new UnauthorizedAccessException();
    }
}
