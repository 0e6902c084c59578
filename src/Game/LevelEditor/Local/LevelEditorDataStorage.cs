using System.Runtime.ExceptionServices;
using System.Text;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>Stores text files in a folder. They are read and written in the background, one at a time.</summary>
public sealed class LevelEditorDataStorage : ILevelEditorDataStorage
{
    const int TimeoutLimit = 3;
    static readonly TimeSpan FileTimeout = TimeSpan.FromSeconds(TimeoutLimit);

    readonly string basePath;

    public LevelEditorDataStorage(string basePath)
    {
        this.basePath = basePath;
        Directory.CreateDirectory(basePath);
    }

    public async Task<string?> Load(string filename)
    {
        var path = GetSavePath(filename);
        string? text = null;
        await Run(() =>
        {
            if (File.Exists(path)) text = Encoding.UTF8.GetString(SafeFile.Read(path));
        });
        return text;
    }

    public Task Save(string filename, string data)
    {
        var path = GetSavePath(filename);
        return Run(() => SafeFile.Write(path, file => file.Write(Encoding.UTF8.GetBytes(data))));
    }

    /// <summary>
    /// Returns the full path of a file. Throws if it is outside the folder, which is possible because some file names
    /// are read from other files.
    /// </summary>
    string GetSavePath(string filename)
    {
        if (SafeFile.TryResolve(basePath, filename, out var path)) return path;
        throw new ArgumentException($"'{filename}' is not a valid level file name");
    }

    /// <summary>Runs the work on the disk queue and waits for it. Throws if the work fails or takes too long.</summary>
    static async Task Run(Action work)
    {
        ExceptionDispatchInfo? failure = null;
        DiskQueue.Add(() =>
        {
            try { work(); }
            catch (Exception e) { failure = ExceptionDispatchInfo.Capture(e); }
        });

        using var timeout = new CancellationTokenSource(FileTimeout);
        await DiskQueue.FlushAsync().WaitAsync(timeout.Token);
        failure?.Throw();
    }
}
