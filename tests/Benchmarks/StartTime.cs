/*
 * Publishes the desktop project into a temporary folder, then starts the result five times in a
 * row and prints each time. The published program reports the time itself on its standard error,
 * so nothing here runs a stopwatch. A failed publish ends the measurement with the exit code of
 * dotnet, and the folder is deleted in either case.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;

namespace Zorvane.Benchmarks;

/// <summary>
/// Publishes the program as players get it and measures the time to its first screen. The budget is 500 ms.
/// </summary>
static partial class StartTime
{
    const int Starts = 5;

    [GeneratedRegex(@"First screen shown after (\d+) ms")]
    private static partial Regex FirstScreen { get; }

    public static async Task<int> Measure()
    {
        var folder = Directory.CreateTempSubdirectory("zorvane-start-").FullName;
        try
        {
            var exitCode = await Publish(folder);
            if (exitCode != 0) return exitCode;

            for (var i = 0; i < Starts; i++) Console.WriteLine($"First screen after {await StartOnce(folder)} ms");
            return 0;
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static async Task<int> Publish(string folder)
    {
        var project = Path.Combine(FindRepository(), "src", "Desktop");
        var system = RuntimeInformation.RuntimeIdentifier;
        string[] arguments = ["publish", project, "-c", "Release", "-r", system, "-o", folder];
        using var publish = Process.Start("dotnet", arguments);
        await publish.WaitForExitAsync();
        return publish.ExitCode;
    }

    /// <summary>Starts the program and returns the milliseconds that it took to show its first screen.</summary>
    static async Task<string> StartOnce(string folder)
    {
        // The starts share one data folder, so later ones find what the first one left there.
        var start = new ProcessStartInfo(Path.Combine(folder, "Zorvane"), ["--data", Path.Combine(folder, "data")])
        {
            RedirectStandardError = true,
        };
        using var program = Process.Start(start)!;
        try
        {
            // A null line means that the error stream has ended, which leaves the loop without a
            // result and leads to the exception.
            while (await program.StandardError.ReadLineAsync() is { } line)
            {
                var found = FirstScreen.Match(line);
                if (found.Success) return found.Groups[1].Value;
            }
            throw new InvalidOperationException("The program exited before showing a screen");
        }
        finally
        {
            await End(program);
        }
    }

    /// <summary>Ends the program, on Linux and macOS gracefully.</summary>
    static async Task End(Process program)
    {
        if (OperatingSystem.IsWindows()) program.Kill();
        else Process.Start("kill", [$"{program.Id}"]).Dispose();
        // Waiting here keeps the next start, and the deletion of the folder, from overlapping with
        // a program that still runs.
        await program.WaitForExitAsync();
    }

    static string FindRepository()
    {
        // The base directory usually ends with a separator, so the first step only strips it:
        // /a/b/ becomes /a/b, then /a. Above the root the parent is null, which throws.
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Zorvane.slnx")))
        {
            folder = Path.GetDirectoryName(folder)
                ?? throw new InvalidOperationException($"{AppContext.BaseDirectory} is not inside the repository");
        }
        return folder;
    }
}
