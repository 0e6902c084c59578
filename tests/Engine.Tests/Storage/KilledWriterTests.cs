using System.Runtime.InteropServices;

namespace Zorvane.Engine.Tests;

public sealed class KilledWriterTests : DataFolderTest
{
    /// <summary>The number of times the writer is killed. Set ZORVANE_TEST_KILLS for a longer run.</summary>
    static int Kills => int.TryParse(Environment.GetEnvironmentVariable("ZORVANE_TEST_KILLS"), out var n) ? n : 10;

    [Fact]
    public void Files_stay_intact_when_the_writing_process_is_killed()
    {
        Folders.Close();
        var random = new Random(1);
        for (var kill = 0; kill < Kills; kill++)
        {
            var reported = KillWriter(delay: random.Next(15));
            Assert.True(Folders.TryOpen(Root));

            var saved = Prefs.GetInt("last");
            Assert.True(saved >= reported, $"{reported} was saved, {saved} is left");
            Assert.Equal(saved, Prefs.GetInt("first"));
            Assert.Equal(Writer.TextFor(saved), Prefs.GetString("middle"));

            var bytes = File.ReadAllBytes(Path.Combine(Folders.Files, "document"));
            var document = MemoryMarshal.Cast<byte, int>(bytes).ToArray();
            Assert.Equal(Writer.DocumentLength, document.Length);
            Assert.InRange(Assert.Single(document.Distinct()), saved - 1, int.MaxValue);   // written after each number
            Folders.Close();
        }
        Assert.Empty(Logged);
    }

    /// <summary>
    /// Starts the writer and kills it some milliseconds after its first report. Returns the number that it reported.
    /// </summary>
    int KillWriter(int delay)
    {
        using var writer = Writer.Start(Root);
        var reported = int.Parse(writer.StandardOutput.ReadLine()!);
        Thread.Sleep(delay);
        writer.Kill();
        writer.WaitForExit();
        return reported;
    }
}
