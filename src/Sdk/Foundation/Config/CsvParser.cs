using System.Globalization;

namespace Zorvane.Scripts.Configs;

/// <summary>
/// Reads a small table whose first line names the columns. A comma always ends a cell, quotation marks mean nothing, and missing cells are
/// empty.
/// </summary>
public sealed class CsvParser
{
    const int LargestFile = 4 << 20;

    readonly Dictionary<string, int> columns = [];
    readonly string[][] rows;

    /// <summary>Fails when the file cannot be read or names a column twice.</summary>
    public CsvParser(string path)
    {
        if (new FileInfo(path).Length > LargestFile)
            throw new InvalidDataException($"The table {path} has more than {LargestFile >> 20} MiB");
        string[][] lines = [.. File.ReadLines(path).Select(static line => line.Split(','))];
        foreach (var name in lines.FirstOrDefault() ?? []) columns.Add(name, columns.Count);
        rows = lines is [_, .. var data] ? data : [];
    }

    public IReadOnlyCollection<string> Columns => columns.Keys;

    /// <summary>The numbers of a column; an empty cell is 0. Fails on anything else.</summary>
    /// <param name="stopOnEmptyValue">Leaves out the first row without a value and all after it.</param>
    public List<T> GetList<T>(string key, bool stopOnEmptyValue) where T : struct, IParsable<T> =>
        [.. Cells(key, stopOnEmptyValue).Select(static cell => cell == "" ? default : T.Parse(cell, CultureInfo.InvariantCulture))];

    public List<string> GetStringList(string key, bool stopOnEmptyValue) => [.. Cells(key, stopOnEmptyValue)];

    IEnumerable<string> Cells(string key, bool stopOnEmptyValue)
    {
        if (rows.Length == 0) return [];
        if (!columns.TryGetValue(key, out var column)) throw new InvalidOperationException($"Csv file does not contain key {key}");
        var cells = rows.Select(row => row.ElementAtOrDefault(column) ?? "");
        return stopOnEmptyValue ? cells.TakeWhile(static cell => cell != "") : cells;
    }
}
