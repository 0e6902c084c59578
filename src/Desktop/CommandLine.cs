/*
 * Turns the arguments into an immutable record. Parse reads the words from left to right and
 * replaces the record with a changed copy, while the With methods check a value before they store
 * it. Reading stops at the first error and at --help or --version, so later words are not checked.
 * A failed result keeps the values set before the error, so look at Error first.
 */
using static System.Environment;

namespace Zorvane.Desktop;

/// <summary>The parsed command-line arguments.</summary>
sealed record CommandLine
{
    /// <summary>
    /// DoNotVerify returns the path even if the folder does not exist. Otherwise the result would
    /// be empty and the default would become a relative path.
    /// </summary>
    static readonly string defaultDataFolder =
        Path.Combine(GetFolderPath(SpecialFolder.LocalApplicationData, SpecialFolderOption.DoNotVerify), "Zorvane");

    /// <summary>
    /// With two dollar signs, only double braces insert a value, so the JSON example can keep its
    /// single ones.
    /// </summary>
    public static string HelpText => $$"""
        Zorvane, a block-puzzle game.

          Zorvane [--data FOLDER] [--server URL] [--editor | --editor-files] [--notification WHAT] [LINK]

          LINK            a deep link to a screen or game, such as zorvane://open?action=daily;
                          other actions include classic and event_journey_map;
                          ignored until the player has completed the tutorial
          --data FOLDER   store all data, including the log (Cache/log.txt), in this folder instead of
                          {{defaultDataFolder}}
          --server URL    connect to this game server instead of the built-in one
          --editor        open the level editor
          --editor-files  open the level editor with a single level, stored in the data folder instead of on the server
          --notification WHAT
                          open a notification, given by its "Id" in notifications.json in the data folder
                          or as the payload of a push notification, such as {"action":"classic_game"}
          --help          show this text
          --version       show the version
        """;

    public string DataFolder { get; private init; } = defaultDataFolder;
    /// <summary>
    /// Null unless --server was given.
    /// </summary>
    public Uri? Server { get; private init; }
    /// <summary>
    /// Also true for --editor-files.
    /// </summary>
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
                case "--help":
                    // "--help --wrong" shows the help, but "--wrong --help" is an error.
                    return line with { Help = true };
                case "--version":
                    return line with { Version = true };
                case "--editor":
                    line = line with { Editor = true };
                    break;
                case "--editor-files":
                    // A later --editor does not reset EditsFiles.
                    line = line with { Editor = true, EditsFiles = true };
                    break;
                case "--data" or "--server" or "--notification":
                    // Steps onto the value, so that the loop does not read it again as a link. It
                    // is taken even if it starts with a dash, and a repeated option replaces the
                    // earlier value.
                    i++;
                    if (i == words.Count) return line with { Error = $"{word} needs a value." };
                    line = line.WithOption(word, words[i]);
                    break;
                // Matches any word with a leading dash, so the known options have to come first.
                case ['-', ..]:
                    return line with { Error = $"Unknown option '{word}'. See --help for a list." };
                default:
                    line = line.WithLink(word);
                    break;
            }
            if (line.Error is not null) return line;
        }
        return line;
    }

    /// <summary>
    /// Parse passes only three names, so the last case is --notification.
    /// </summary>
    CommandLine WithOption(string name, string value) => name switch
    {
        "--data" => WithDataFolder(value),
        "--server" => WithServer(value),
        _ => WithNotification(value),
    };

    CommandLine WithDataFolder(string folder)
    {
        if (folder == "") return this with { Error = "--data needs the name of a folder." };
        return this with { DataFolder = folder };
    }

    CommandLine WithServer(string address)
    {
        // The scheme is checked as well because "localhost:8080" counts as an absolute address
        // with the scheme "localhost".
        if (!Uri.TryCreate(address, UriKind.Absolute, out var server) || server.Scheme is not ("http" or "https"))
        {
            return this with { Error = $"--server needs an http or https address, not '{address}'." };
        }
        return this with { Server = server };
    }

    CommandLine WithNotification(string notification)
    {
        // A JSON object is recognised by its first character alone and is not parsed here.
        var isValid = int.TryParse(notification, out _) || notification.StartsWith('{');
        if (!isValid)
        {
            return this with { Error = $"--notification needs a number or a JSON object, not '{notification}'." };
        }
        return this with { Notification = notification };
    }

    CommandLine WithLink(string link)
    {
        // Any scheme is accepted. An empty word also ends up here and is refused.
        if (!Uri.TryCreate(link, UriKind.Absolute, out _)) return this with { Error = $"'{link}' is not a link." };
        if (Link != "") return this with { Error = $"Unexpected second link '{link}'." };
        return this with { Link = link };
    }
}
