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
        App.Quitting += Dispose;   // the file may now be replaced with that of a save
    }

    public void Dispose()
    {
        Log.Received -= LogToFile;
        App.Quitting -= Dispose;
        file?.Dispose();
    }

    public static string FilePathForAppStart(int appStartNumber)
    {
        var name = string.Create(CultureInfo.InvariantCulture, $"debug_log_{appStartNumber}.txt");
        return Path.Combine(SimpleStorage.Instance.SavePath, name);
    }

    /// <summary>
    /// Returns all existing log files, most recent first. Flushes the current one, so that it is complete.
    /// </summary>
    public IReadOnlyList<FileInfo> GetAllSessionLogsFilesInfos()
    {
        file?.Flush();

        List<FileInfo> logs = [];
        for (var start = CurrentStart; start >= 0; start--)
        {
            var log = new FileInfo(FilePathForAppStart(start));
            if (log.Exists) logs.Add(log);
        }
        return logs;
    }

    void LogToFile(string condition, string stacktrace, LogType type)
    {
        var line = string.Create(CultureInfo.InvariantCulture, $"[{Time.Local:HH:mm:ss:fff}] [{type}] {condition}");
        file!.WriteLine(line);
        if (type == LogType.Exception) file.WriteLine(stacktrace);
        if (type != LogType.Log) file.Flush();   // in case a crash follows
    }
}
