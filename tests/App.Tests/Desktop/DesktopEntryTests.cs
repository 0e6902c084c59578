/*
 * The tests take the shell command out of the Exec line of the embedded menu entry and run it as a
 * desktop would, with the path that replaces %k as arguments. AddProgram puts a small script named
 * Zorvane in place of the game, and the word it prints shows which copy was started.
 */
using System.Diagnostics;
using System.Runtime.Versioning;

namespace Zorvane.Game.Tests;

public sealed class DesktopEntryTests : IDisposable
{
    const string Entry = "com.corvantis.zorvane.desktop";

    /// <summary>
    /// The apostrophe, the dollar sign and the spaces break a command that does not quote the path
    /// properly.
    /// </summary>
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("the game's $new ");

    public void Dispose() => folder.Delete(recursive: true);

    /// <summary>The desktops differ in how they read the command and in what they add to it.</summary>
    [Theory]
    [InlineData("GNOME and KDE")]
    [InlineData("LXDE", true)]
    [InlineData("Xfce", false, true)]
    public void The_menu_entry_starts_the_program_next_to_it(
        string desktop, bool splitsFolder = false, bool keepsBackslashes = false)
    {
        if (OperatingSystem.IsWindows()) return;   // it has no shell
        AddProgram(folder, "started");

        var script = ReadScript(keepsBackslashes);
        // One case passes the folder in pieces, such as "/tmp/the", "game's" and "$new", which the
        // script has to join again; the others pass the full path of the entry as one argument.
        string[] path = splitsFolder ? folder.FullName.Split(' ') : [Path.Combine(folder.FullName, Entry)];
        using var shell = Process.Start(new ProcessStartInfo("sh", ["-c", script, "Zorvane", .. path])
        {
            WorkingDirectory = keepsBackslashes ? folder.FullName : "/",
            RedirectStandardOutput = true,
        })!;
        Assert.True(shell.StandardOutput.ReadToEnd() == "started\n", $"{desktop} does not start the program");
    }

    /// <summary>Menus run the command in the home folder, where players may have unpacked another version.</summary>
    [Fact]
    public void An_installed_menu_entry_ignores_a_program_in_the_home_folder()
    {
        if (OperatingSystem.IsWindows()) return;
        AddProgram(folder, "unpacked");
        var installed = folder.CreateSubdirectory("bin");
        AddProgram(installed, "installed");

        // The entry lies in a folder without a program, so the script has to find one through
        // PATH, which contains just bin. The working folder holds the copy that must not start.
        var entry = Path.Combine(folder.CreateSubdirectory("applications").FullName, Entry);
        using var shell = Process.Start(new ProcessStartInfo("/bin/sh", ["-c", ReadScript(), "Zorvane", entry])
        {
            WorkingDirectory = folder.FullName,
            RedirectStandardOutput = true,
            Environment = { ["PATH"] = installed.FullName },
        })!;
        Assert.Equal("installed\n", shell.StandardOutput.ReadToEnd());
    }

    [UnsupportedOSPlatform("windows")]
    static void AddProgram(DirectoryInfo folder, string output)
    {
        var program = Path.Combine(folder.FullName, "Zorvane");
        File.WriteAllText(program, $"#!/bin/sh\necho {output}");
        // The mode comes after the text because it takes away the permission to write.
        File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserExecute);
    }

    /// <summary>
    /// Undoes the escaping of the entry: "%%" becomes "%", and a double backslash becomes a single
    /// one or vanishes, depending on the desktop. If the Exec line no longer begins as expected,
    /// index 1 does not exist and the test fails.
    /// </summary>
    static string ReadScript(bool keepsBackslashes = false)
    {
        using var file = typeof(DesktopEntryTests).Assembly.GetManifestResourceStream("DesktopEntry")!;
        using StreamReader reader = new(file);
        const string start = "\nExec=sh -c \"";
        const string end = "\" Zorvane %k\n";
        var script = reader.ReadToEnd().Split(start)[1].Split(end)[0];
        return script.Replace(@"\\", keepsBackslashes ? @"\" : "").Replace("%%", "%");
    }
}
