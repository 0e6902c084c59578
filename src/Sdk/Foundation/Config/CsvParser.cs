using System.Globalization;

namespace Zorvane.Scripts.Configs;

/// <summary>
/// Parses a small CSV file whose first line contains the column names. Quoting is not supported: every comma ends a
/// cell. Missing cells are read as empty.
/// </summary>
public sealed class CsvParser
{
    const int MaxFileBytes = 4 << 20;

    readonly Dictionary<string, int> columns = [];
    readonly string[][] rows;

    /// <summary>Throws if the file cannot be read, is too large or has duplicate column names.</summary>
    public CsvParser(string path)
    {
        if (new FileInfo(path).Length > MaxFileBytes)
        {
            throw new InvalidDataException($"The CSV file {path} is larger than {MaxFileBytes >> 20} MiB");
        }

        string[][] lines = [.. File.ReadLines(path).Select(static line => line.Split(','))];
        foreach (var name in lines.FirstOrDefault() ?? []) columns.Add(name, columns.Count);
        rows = lines is [_, .. var data] ? data : [];
    }

    public IReadOnlyCollection<string> Columns => columns.Keys;

    /// <summary>
    /// Returns the parsed values of a column, with the default of <typeparamref name="T"/> for empty cells. Throws if a
    /// cell cannot be parsed, or if the table has rows but not this column.
    /// </summary>
    /// <param name="stopOnEmptyValue">Whether to stop at the first empty cell.</param>
    public List<T> GetList<T>(string key, bool stopOnEmptyValue) where T : struct, IParsable<T> =>
        [.. Cells(key, stopOnEmptyValue).Select(Parse<T>)];

    public List<string> GetStringList(string key, bool stopOnEmptyValue) => [.. Cells(key, stopOnEmptyValue)];

    IEnumerable<string> Cells(string key, bool stopOnEmptyValue)
    {
        if (rows.Length == 0) return [];
        if (!columns.TryGetValue(key, out var column))
        {
            throw new InvalidOperationException($"Csv file does not contain key {key}");
        }

        var cells = rows.Select(row => row.ElementAtOrDefault(column) ?? "");
        return stopOnEmptyValue ? cells.TakeWhile(static cell => cell != "") : cells;
    }

    static T Parse<T>(string cell) where T : struct, IParsable<T> =>
        cell == "" ? default : T.Parse(cell, CultureInfo.InvariantCulture);
}
