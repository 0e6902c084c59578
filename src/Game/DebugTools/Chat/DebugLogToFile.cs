using System.Globalization;

namespace Zorvane.Scripts.DebugTools;

/// <summary>Writes the log of a tester's install to a file. Each launch has its own file.</summary>
public sealed class DebugLogToFile : IDebugModeStatusHandler, IDisposable
{
    StreamWriter? file;

    static int CurrentStart => SDK.Stats.AppStartCount;

    /// <summary>Starts writing. Earlier log entries are not included.</summary>
    public void OnDebugModeEnabled()
    {
        var path = FilePathForAppStart(CurrentStart);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        file = new(new FileStream(path, FileMode.Append, FileAccess.Write, FileShare.ReadWrite));
        Log.Received += LogToFile;
    }

    public void Dispose()
    {
        Log.Received -= LogToFile;
        file?.Dispose();
    }

    public static string FilePathForAppStart(int appStartNumber) =>
        Path.Combine(SimpleStorage.Instance.SavePath, string.Create(CultureInfo.InvariantCulture, $"debug_log_{appStartNumber}.txt"));

    /// <summary>
    /// Returns all existing log files, most recent first. Flushes the current one, so that it is complete.
    /// </summary>
    public IReadOnlyList<FileInfo> GetAllSessionLogsFilesInfos()
    {
        file?.Flush();
        return
        [
            .. Enumerable.Range(0, CurrentStart + 1).Reverse().Select(static start => new FileInfo(FilePathForAppStart(start)))
                .Where(static log => log.Exists),
        ];
    }

    void LogToFile(string condition, string stacktrace, LogType type)
    {
        file!.WriteLine(string.Create(CultureInfo.InvariantCulture, $"[{Time.Local:HH:mm:ss:fff}] [{type}] {condition}"));
        if (type == LogType.Exception) file.WriteLine(stacktrace);
        if (type != LogType.Log) file.Flush();   // in case a crash follows
    }
}
