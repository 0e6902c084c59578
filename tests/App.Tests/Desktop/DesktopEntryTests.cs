using System.Diagnostics;

namespace Zorvane.Game.Tests;

public sealed class DesktopEntryTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("the game's $new ");

    public void Dispose() => folder.Delete(recursive: true);

    /// <summary>The desktops differ in how they read the command and in what they add to it.</summary>
    [Theory]
    [InlineData("GNOME and KDE")]
    [InlineData("LXDE", true)]
    [InlineData("Xfce", false, true)]
    public void The_menu_entry_starts_the_program_next_to_it(
        string desktop, bool splitsPath = false, bool keepsBackslashes = false)
    {
        if (OperatingSystem.IsWindows()) return;   // it has no shell
        var program = Path.Combine(folder.FullName, "Zorvane");
        File.WriteAllText(program, "#!/bin/sh\necho started");
        File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserExecute);

        var entry = Path.Combine(folder.FullName, "com.corvantis.zorvane.desktop");
        var script = ReadScript().Replace(@"\\", keepsBackslashes ? @"\" : "").Replace("%%", "%");
        string[] path = splitsPath ? entry.Split(' ') : [entry];
        using var shell = Process.Start(new ProcessStartInfo("sh", ["-c", script, "Zorvane", .. path])
        {
            WorkingDirectory = keepsBackslashes ? folder.FullName : "/",
            RedirectStandardOutput = true,
        })!;
        Assert.True(shell.StandardOutput.ReadToEnd() == "started\n", $"{desktop} does not start the program");
    }

    static string ReadScript()
    {
        using var file = typeof(DesktopEntryTests).Assembly.GetManifestResourceStream("DesktopEntry")!;
        using StreamReader reader = new(file);
        const string start = "\nExec=sh -c \"";
        const string end = "\" Zorvane %k\n";
        return reader.ReadToEnd().Split(start)[1].Split(end)[0];
    }
}
