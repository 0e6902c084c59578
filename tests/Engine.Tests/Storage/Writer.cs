using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Zorvane.Engine.Tests;

/// <summary>
/// Runs this program as a second process that writes preferences and a document in a loop until it is killed.
/// </summary>
static class Writer
{
    const string FolderVariable = "ZORVANE_TEST_WRITER";

    public static Process Start(string root) => Process.Start(new ProcessStartInfo(Environment.ProcessPath!)
    {
        Environment = { [FolderVariable] = root },
        RedirectStandardOutput = true,
    })!;

    [ModuleInitializer]
    internal static void RunWhenAsked()
    {
        if (Environment.GetEnvironmentVariable(FolderVariable) is { } root) Write(root);
    }

    static void Write(string root)
    {
        if (!Folders.TryOpen(root)) Environment.Exit(1);

        for (var n = Prefs.GetInt("first") + 1; ; n++)
        {
            Prefs.SetInt("first", n);
            Prefs.SetString("middle", new string('x', n % 5000));
            Prefs.SetInt("last", n);
            Prefs.Save();
            SafeFile.Write(Path.Combine(Folders.Files, "document"), stream =>
            {
                for (var i = 0; i < 2000; i++) stream.Write(BitConverter.GetBytes(n));
            });
            if (n % 10 == 0) Console.WriteLine(n);
        }
    }
}
