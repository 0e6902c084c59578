using System.Runtime.ExceptionServices;
using System.Text;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>Stores each text as a file in one folder. The files are read and written in the background, one at a time.</summary>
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

    /// <summary>Ensures that the file is in the folder, because names can also come from files.</summary>
    string GetSavePath(string filename) => SafeFile.TryResolve(basePath, filename, out var path)
        ? path
        : throw new ArgumentException($"'{filename}' is not a valid level file name");

    /// <summary>Runs the work on the disk queue, and throws the exception that it has thrown.</summary>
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
