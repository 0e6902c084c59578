namespace Zorvane.Gallery;

/// <summary>The parsed command line.</summary>
sealed record Options
{
    public const string HelpText = """
        Renders scenes, widgets and screens to PNG files, without a window.

          dotnet run --project tools/Gallery -- [NAME...] [--out FOLDER] [--size WxH] [--language CODE] [--script TEXT|FILE]
          dotnet run --project tools/Gallery -- --list [NAME...]

        NAME may end with * as a wildcard. Without a name, everything is rendered. By default, pictures have
        540x960 pixels and are saved in artifacts/gallery.

        A script is a list of commands, separated by line breaks or semicolons:

          picture [NAME]         save a screenshot
          sound                  list all sounds played so far, and save them as a WAV file
          film SECONDS           record a WebP animation of this length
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

    public IReadOnlyList<Demo> Chosen { get; private init; } = [];
    public string Folder { get; private init; } = Path.Combine("artifacts", "gallery");
    public string? Script { get; private init; }
    /// <summary>The system language of the simulated player.</summary>
    public string Language { get; private init; } = "en";
    public int Width { get; private init; } = 540;
    public int Height { get; private init; } = 960;
    public bool List { get; private init; }
    public bool Help { get; private init; }
    public string? Error { get; private init; }

    public static Options Parse(string[] words)
    {
        var options = new Options();
        List<string> names = [];
        for (var i = 0; i < words.Length; i++)
        {
            switch (words[i])
            {
                case "--help" or "-h": return options with { Help = true };
                case "--list": options = options with { List = true }; break;
                case "--out" when i + 1 < words.Length: options = options with { Folder = words[++i] }; break;
                case "--script" when i + 1 < words.Length:
                    options = options with { Script = File.Exists(words[++i]) ? File.ReadAllText(words[i]) : words[i] };
                    break;
                case "--language" when i + 1 < words.Length: options = options with { Language = words[++i] }; break;
                case "--size" when i + 1 < words.Length:
                    if (words[++i].Split('x') is not [var w, var h] || !int.TryParse(w, out var width) || !int.TryParse(h, out var height))
                    {
                        return options with { Error = $"A size must look like 540x960, not '{words[i]}'." };
                    }
                    options = options with { Width = width, Height = height };
                    break;
                case ['-', ..]: return options with { Error = $"Unknown option '{words[i]}', or missing value. See --help for a list." };
                default: names.Add(words[i]); break;
            }
        }
        return options with { Chosen = [.. Demo.All.Where(d => names.Count == 0 || names.Exists(n => Matches(d.Name, n)))] };
    }

    static bool Matches(string name, string pattern) =>
        pattern is [.. var start, '*']
            ? name.StartsWith(start, StringComparison.OrdinalIgnoreCase)
            : name.Equals(pattern, StringComparison.OrdinalIgnoreCase);
}
