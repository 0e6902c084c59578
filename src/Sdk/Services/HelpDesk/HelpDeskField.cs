/*
 * Parses a text resource into pairs of field name and id for support tickets. Each access to All
 * runs Read again, so warnings about bad lines are repeated.
 */
using System.Globalization;

namespace Corvantis.HelpDesk;

/// <summary>A field of a support ticket.</summary>
public sealed record HelpDeskField(string Name, long Id)
{
    const string File = "HelpDeskFields";

    /// <summary>All fields, read from a file with one name and id per line. Invalid lines are skipped.</summary>
    public static IReadOnlyList<HelpDeskField> All => [.. Read()];

    static IEnumerable<HelpDeskField> Read()
    {
        // A missing file gives an empty list, not an exception.
        if (Resources.Text(File) is not { } text)
        {
            Logger.LogWarning(
                $"{HelpDeskManager.Tag} The file {File} is missing, so support messages will have no custom fields");
            yield break;
        }

        // Trimming also removes the carriage return of Windows line endings.
        foreach (var line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            if (Parse(line) is { } field) yield return field;
            else Logger.LogWarning($"{HelpDeskManager.Tag} Skipped line \"{line}\": expected a field name and its id");
        }
    }

    static HelpDeskField? Parse(string line)
    {
        var parts = line.Split(',', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length < 2) return null;

        // Only plain digits pass: "Email,42" gives the id 42, but "Email, 42" and "Email,-42" give
        // null.
        var isId = long.TryParse(parts[1], NumberStyles.None, CultureInfo.InvariantCulture, out var id);
        return isId ? new(parts[0], id) : null;
    }
}
