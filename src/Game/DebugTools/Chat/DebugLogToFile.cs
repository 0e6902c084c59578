using System.Globalization;

namespace Zorvane.Scripts.DebugTools;

/// <summary>Writes what the game logs on a tester's install into a file, another one for each start.</summary>
public sealed class DebugLogToFile : IDebugModeStatusHandler, IDisposable
{
    StreamWriter? file;

    static int CurrentStart => SDK.Stats.AppStartCount;

    /// <summary>Lines from before are not in it.</summary>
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

    /// <summary>Those that are still there, the latest first, with all that was logged until now.</summary>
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
        if (type != LogType.Log) file.Flush();   // it may be the last word before a crash
    }
}
