/*
 * Turns the words of the command line into one immutable record that tells the program what to do.
 * Parse walks through the words once, replaces the record with a changed copy for each option and
 * collects the other words as names of demos. Only when all words are read does it compare the
 * names with Demo.All and fill Chosen. It throws nothing for a wrong word, but returns at once
 * with Error set, and the caller must look at Help and Error before it uses the rest.
 */
namespace Zorvane.Gallery;

/// <summary>The parsed command line.</summary>
sealed record Options
{
    /// <summary>
    /// The defaults named in this text repeat the initial values of the properties below, so change
    /// both together.
    /// </summary>
    public const string HelpText = """
        Renders scenes, widgets and screens to PNG files, without a window.

          dotnet run --project tools/Gallery -- [NAME...] [--out FOLDER] [--size WxH] [--language CODE] [--script TEXT|FILE]
          dotnet run --project tools/Gallery -- --list [NAME...]

        NAME may end with * as a wildcard. Without a name, everything is rendered. By default, pictures have
        540x960 pixels and are saved in artifacts/gallery.

        A script is a list of commands, separated by line breaks or semicolons:

          picture [NAME]         save a screenshot
          sound                  list all sounds played so far, and save them as a WAV file
          film SECONDS           record a WebP animation of this length, 360 pixels wide
          wait SECONDS           run the game for this long, at 60 frames per second
          move PLACE             move the mouse pointer
          press [PLACE]          press the mouse button
          release [PLACE]        release the mouse button
          click PLACE            click with the mouse
          rightclick PLACE       click with the right mouse button
          drag PLACE PLACE [S]   drag from one place to another in S seconds (default: 0.3)
          hold SLOT CELL         hold a figure from the bank (1 to 3) with its lower left corner over a cell
          play [well] [MOVES]    make this many moves, or play until the game ends; "well" chooses good moves
          wheel X Y              turn the mouse wheel
          key NAME               press and release a key: Escape, Return, A, D1, Left...
          type TEXT              type this text
          size W H               resize the picture, in pixels

        PLACE is the name of a scene object, a CELL of the board, from a1 (lower left) to i9 (upper right), or a position X,Y. Positions are
        measured from the upper left corner, and the picture always counts as 1080 wide.
        """;

    /// <summary>
    /// Filled in the last step of Parse, so it stays empty if Help or Error is set.
    /// </summary>
    public IReadOnlyList<Demo> Chosen { get; private init; } = [];
    public string Folder { get; private init; } = Path.Combine("artifacts", "gallery");
    /// <summary>
    /// The script for all chosen demos, or null to let each demo run its own.
    /// </summary>
    public string? Script { get; private init; }
    /// <summary>The system language of the simulated player.</summary>
    public string Language { get; private init; } = "en";
    public int Width { get; private init; } = 540;
    public int Height { get; private init; } = 960;
    public bool List { get; private init; }
    public bool Help { get; private init; }
    /// <summary>
    /// The message for the user, or null if the words were understood.
    /// </summary>
    public string? Error { get; private init; }

    public static Options Parse(string[] words)
    {
        var options = new Options();
        List<string> names = [];
        for (var i = 0; i < words.Length; i++)
        {
            var word = words[i];
            // Null after the last word. An option that needs a value then fails its "when" test
            // and falls to the case for unknown options, whose message covers both mistakes.
            var value = i + 1 < words.Length ? words[i + 1] : null;
            switch (word)
            {
                case "--help" or "-h":
                    // Words after this one are not checked, but a mistake before it has already
                    // returned an error.
                    return options with { Help = true };
                case "--list":
                    options = options with { List = true };
                    break;
                case "--out" when value is not null:
                    options = options with { Folder = value };
                    i++;
                    break;
                case "--script" when value is not null:
                    // The name of an existing file stands for its content; any other value is the
                    // script itself.
                    options = options with { Script = File.Exists(value) ? File.ReadAllText(value) : value };
                    i++;
                    break;
                case "--language" when value is not null:
                    options = options with { Language = value };
                    i++;
                    break;
                case "--size" when value is not null:
                    if (!TryParseSize(value, out var width, out var height))
                    {
                        return options with { Error = $"A size must look like 540x960, not '{value}'." };
                    }
                    options = options with { Width = width, Height = height };
                    i++;
                    break;
                // Must stay below the known options, because it matches every word that starts
                // with a hyphen.
                case ['-', ..]:
                    var error = $"Unknown option '{word}', or missing value. See --help for a list.";
                    return options with { Error = error };
                default:
                    names.Add(word);
                    break;
            }
        }

        // One name without a match rejects the whole command line, also with --list. Without
        // names, nothing is found and the check passes.
        var unknown = names.Find(static name => !Demo.All.Any(demo => Matches(demo.Name, name)));
        if (unknown is not null)
        {
            return options with { Error = $"No demo is named '{unknown}'. Use --list to see all names." };
        }

        // Going through the demos rather than the names keeps the gallery's order and takes an
        // entry once, even if both "game" and "game*" match it.
        var chosen = Demo.All.Where(demo => names.Count == 0 || names.Exists(name => Matches(demo.Name, name)));
        return options with { Chosen = [.. chosen] };
    }

    /// <summary>
    /// Accepts exactly two positive whole numbers around a lower-case x: "540x960" passes, while
    /// "540", "540x", "0x960" and "1x2x3" do not.
    /// </summary>
    static bool TryParseSize(string text, out int width, out int height)
    {
        // Both need a value up front, because the chain below can stop before it reaches the
        // second TryParse.
        width = 0;
        height = 0;
        return text.Split('x') is [var left, var right]
            && int.TryParse(left, out width)
            && int.TryParse(right, out height)
            && width > 0
            && height > 0;
    }

    /// <summary>
    /// Only a * at the end is a wildcard: "game*" matches "game" and "game/banner", and "*" alone
    /// matches everything. Elsewhere it is compared as a plain character. Case is ignored.
    /// </summary>
    static bool Matches(string name, string pattern) =>
        pattern is [.. var start, '*']
            ? name.StartsWith(start, StringComparison.OrdinalIgnoreCase)
            : name.Equals(pattern, StringComparison.OrdinalIgnoreCase);
}
