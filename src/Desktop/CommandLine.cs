using static System.Environment;

namespace Zorvane.Desktop;

/// <summary>The parsed command-line arguments.</summary>
sealed record CommandLine
{
    static readonly string defaultDataFolder =
        Path.Combine(GetFolderPath(SpecialFolder.LocalApplicationData, SpecialFolderOption.DoNotVerify), "Zorvane");

    public static string HelpText => $$"""
        Zorvane, a block-puzzle game.

          Zorvane [--data FOLDER] [--server URL] [--editor | --editor-files] [--notification WHAT] [LINK]

          LINK            a deep link to a screen or game, such as zorvane://open?action=daily;
                          other actions include classic and event_journey_map;
                          ignored until the player has completed the tutorial
          --data FOLDER   store all data in this folder instead of
                          {{defaultDataFolder}}
          --server URL    connect to this game server instead of the built-in one
          --editor        open the level editor
          --editor-files  open the level editor, with levels stored in the data folder instead of on the server
          --notification WHAT
                          open a notification, given by its "Id" in notifications.json in the data folder
                          or as the payload of a push notification, such as {"action":"classic_game"}
          --help          show this text
          --version       show the version
        """;

    public string DataFolder { get; private init; } = defaultDataFolder;
    public Uri? Server { get; private init; }
    public bool Editor { get; private init; }
    /// <summary>Whether the level editor uses files in the data folder instead of levels on the server.</summary>
    public bool EditsFiles { get; private init; }
    public bool Help { get; private init; }
    public bool Version { get; private init; }
    public string Link { get; private init; } = "";
    public string Notification { get; private init; } = "";
    /// <summary>The error message if the arguments are invalid, otherwise null.</summary>
    public string? Error { get; private init; }

    public static CommandLine Parse(IReadOnlyList<string> words)
    {
        var line = new CommandLine();
        for (var i = 0; i < words.Count; i++)
        {
            var word = words[i];
            switch (word)
            {
                case "--help": return line with { Help = true };
                case "--version": return line with { Version = true };
                case "--editor": line = line with { Editor = true }; break;
                case "--editor-files": line = line with { Editor = true, EditsFiles = true }; break;
                case "--data" or "--server" or "--notification" when i + 1 == words.Count:
                    return line with { Error = $"{word} needs a value." };
                case "--data" when words[i + 1] == "": return line with { Error = "--data needs the name of a folder." };
                case "--data": line = line with { DataFolder = words[++i] }; break;
                case "--server":
                    if (!Uri.TryCreate(words[++i], UriKind.Absolute, out var server) || server.Scheme is not ("http" or "https"))
                    {
                        return line with { Error = $"--server needs an http or https address, not '{words[i]}'." };
                    }
                    line = line with { Server = server };
                    break;
                case "--notification":
                    if (!int.TryParse(words[++i], out _) && !words[i].StartsWith('{'))
                    {
                        return line with { Error = $"--notification needs a number or a JSON object, not '{words[i]}'." };
                    }
                    line = line with { Notification = words[i] };
                    break;
                case ['-', ..]: return line with { Error = $"Unknown option '{word}'. See --help for a list." };
                default:
                    if (!Uri.TryCreate(word, UriKind.Absolute, out _)) return line with { Error = $"'{word}' is not a link." };
                    if (line.Link != "") return line with { Error = $"Unexpected second link '{word}'." };
                    line = line with { Link = word };
                    break;
            }
        }
        return line;
    }
}
