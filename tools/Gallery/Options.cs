namespace Zorvane.Gallery;

/// <summary>The parsed command line.</summary>
sealed record Options
{
    public const string HelpText = """
        Draws scenes, widgets and screens to PNG files, without a window.

          dotnet run --project tools/Gallery -- [NAME...] [--out FOLDER] [--size WxH] [--language CODE] [--script TEXT|FILE]
          dotnet run --project tools/Gallery -- --list [NAME...]

        NAME may end in *; without a name everything is drawn. The files go to artifacts/gallery.

        A script is a list of commands, one a line or separated by semicolons:

          picture [NAME]         save what is shown
          sound                  list what was heard from the start on, and save it as a WAV file
          film SECONDS           save what is shown from now on, as a WebP file
          wait SECONDS           let the clock run, 60 frames a second
          move PLACE             move the pointer
          press [PLACE]          put the pointer's button down
          release [PLACE]        and up again
          click PLACE            press, a frame, release
          rightclick PLACE       the same with the right button
          drag PLACE PLACE [S]   press, move within S seconds (0.3), release
          hold SLOT CELL         hold a figure of the bank (1 to 3) with its lower left corner over a cell
          play [well] [MOVES]    make moves in a game, until it ends or for as many
          wheel X Y              turn the wheel
          key NAME               press and release a key: Escape, Return, A, D1, Left...
          type TEXT              type a text
          size W H               resize the picture, in pixels

        PLACE is X,Y from the upper left corner of a picture 1080 wide, the name of a scene object, or a CELL of the board: a1 to i9, with
        a1 at the lower left.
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
                        return options with { Error = $"A size is written like 540x960, not '{words[i]}'." };
                    options = options with { Width = width, Height = height };
                    break;
                case ['-', ..]: return options with { Error = $"'{words[i]}' is not an option, or lacks its value; --help tells them." };
                default: names.Add(words[i]); break;
            }
        return options with { Chosen = [.. Demo.All.Where(d => names.Count == 0 || names.Exists(n => Matches(d.Name, n)))] };
    }

    static bool Matches(string name, string pattern) =>
        pattern is [.. var start, '*']
            ? name.StartsWith(start, StringComparison.OrdinalIgnoreCase)
            : name.Equals(pattern, StringComparison.OrdinalIgnoreCase);
}
