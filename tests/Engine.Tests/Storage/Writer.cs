using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Zorvane.Engine.Tests;

/// <summary>
/// Runs this program as a second process that writes preferences and a document in a loop until it is killed.
/// </summary>
static class Writer
{
    /// <summary>The length of the document, which consists of copies of the same number.</summary>
    public const int DocumentLength = 2000;

    const int MaxTextLength = 5000;
    const string FolderVariable = "ZORVANE_TEST_WRITER";

    public static Process Start(string root) => Process.Start(new ProcessStartInfo(Environment.ProcessPath!)
    {
        Environment = { [FolderVariable] = root },
        RedirectStandardOutput = true,
    })!;

    /// <summary>Returns the text that is written together with a number.</summary>
    public static string TextFor(int number) => new('x', number % MaxTextLength);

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
            Prefs.SetString("middle", TextFor(n));
            Prefs.SetInt("last", n);
            Prefs.Save();
            SafeFile.Write(Path.Combine(Folders.Files, "document"), stream =>
            {
                for (var i = 0; i < DocumentLength; i++) stream.Write(BitConverter.GetBytes(n));
            });
            if (n % 10 == 0) Console.WriteLine(n);
        }
    }
}
