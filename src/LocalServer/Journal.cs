using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// A log of the events, triggers and attributes that clients have reported, one JSON object per line. When the file is
/// full, it is rotated: it becomes the backup and overwrites the previous backup.
/// </summary>
sealed class Journal(string path)
{
    const int MaxFileBytes = 1 << 20;

    readonly string backupPath = path + ".old";

    public void Add(DateTime at, Account account, string kind, IEnumerable<JToken> records)
    {
        var lines = new StringBuilder();
        foreach (var record in records)
        {
            var line = new JObject { ["at"] = at, ["account"] = account.PublicId, [kind] = record };
            lines.Append(line.ToString(Formatting.None)).Append('\n');
        }
        if (lines.Length == 0) return;

        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        RotateIfFull(lines.Length);
        Append(lines);
    }

    /// <summary>Returns the records of both files, the oldest first. Damaged lines are skipped.</summary>
    public IReadOnlyList<JObject> Read()
    {
        string[] oldestFirst = [backupPath, path];
        return [.. oldestFirst.Where(File.Exists).SelectMany(File.ReadLines).Select(Parse).OfType<JObject>()];
    }

    void RotateIfFull(int newLength)
    {
        if (!File.Exists(path)) return;
        var length = new FileInfo(path).Length + newLength;
        if (length > MaxFileBytes) File.Move(path, backupPath, overwrite: true);
    }

    void Append(StringBuilder lines)
    {
        using var file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite);
        if (IsLastLineIncomplete(file)) lines.Insert(0, '\n');
        file.Seek(0, SeekOrigin.End);
        file.Write(Encoding.UTF8.GetBytes(lines.ToString()));
    }

    /// <summary>
    /// Returns whether the last line is incomplete, for example because the program was terminated while writing it.
    /// </summary>
    static bool IsLastLineIncomplete(FileStream file)
    {
        if (file.Length == 0) return false;
        file.Seek(-1, SeekOrigin.End);
        return file.ReadByte() != '\n';
    }

    /// <summary>Returns null if the line is damaged.</summary>
    static JObject? Parse(string line)
    {
        try
        {
            return Documents.Parse(line);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
