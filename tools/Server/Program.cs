/*
 * Runs a local game server, or does one job such as packing a bundle and exits. Leading options
 * are consumed first, and the words that remain form the first command. HTTP requests go from
 * HttpFrontend through ServerProxy to LocalServer, while Commands, fed from the command line and
 * then the console, holds the same proxy and server. The folder must be locked before the accounts
 * are checked, and requests are accepted only after the first command has run.
 */
using System.Globalization;
using System.Net;
using System.Runtime.InteropServices;
using Zorvane.Server;
using static System.Environment;

const string Help = """
    Runs the game server on this computer and logs all requests. To play against it, start the game with
    --server http://127.0.0.1:8090.

      dotnet run --project tools/Server -- [--port PORT] [--data FOLDER] [COMMAND]
      dotnet run --project tools/Server -- --pack FOLDER TARGET
      dotnet run --project tools/Server -- --invitation FILE

      --port PORT            the port to listen on (default: 8090)
      --data FOLDER          where to store accounts and levels (default: Zorvane.Server in the user's local application data)
      --pack FOLDER TARGET   pack FOLDER, which must contain a bundle.json, and save the bundle and its manifest in the folder TARGET,
                             for another server; this one packs its own bundles. The hash in the manifest identifies the version:
                             it is also the name of a player's copy in Cache/Bundles/NAME
      --invitation FILE      write the introductory journey to FILE, in the form that ships with the game (activation_events.json)

    Commands can also be typed while the server is running. Their effect ends with the server, except for rewards:

      refuse CODE            reject all requests with this error code
      status CODE            fail all requests with this HTTP status
      nonsense               send invalid responses
      slow SECONDS           delay all responses
      silent                 never respond
      ... at PATH            do any of the above only for requests whose path ends with PATH, such as "silent at init"
      normal                 respond normally again
      debug on|off           turn the debug tools on or off for all players, from their next launch
      consent on|off         choose whether games ask for consent to the use of personal data, from their next launch;
                             they report what players do even before the answer
      set KEY [JSON]         override a remote setting from the next launch; without a value, remove the override;
                             src/Game/Assets/RemoteConfig lists the settings; to change part of an object, repeat the rest of it
      grant TYPE QUANTITY    give every known player a reward at their next launch, such as "grant coins 100";
                             other types are single_tile, row_clear and column_clear
    """;

var port = 8090;
// DoNotVerify returns the path even if the directory does not exist yet. The default would give an
// empty string, and the data would land under the current directory.
var localData = GetFolderPath(SpecialFolder.LocalApplicationData, SpecialFolderOption.DoNotVerify);
var folder = Path.Combine(localData, "Zorvane.Server");

var rest = args.AsSpan();
// Each pass removes one option and its value, so "--port 9000 slow 2" leaves "slow 2". If an
// option is repeated, the last value wins. An option without a value does not match and is
// rejected below.
while (rest is ["--port" or "--data", var value, ..])
{
    if (rest[0] == "--data") folder = value;
    else if (!TryParsePort(value, out port)) return Fail($"'{value}' is not a valid port.");
    rest = rest[2..];
}

if (rest is ["--help", ..])
{
    Console.WriteLine(Help);
    return 0;
}
// The pattern needs exactly two arguments. With more or fewer, the dash check below rejects the
// line.
if (rest is ["--pack", var source, var target])
{
    var error = Packer.Pack(source, target);
    return error is null ? 0 : Fail(error);
}
if (rest is ["--invitation", var file])
{
    File.WriteAllText(file, IntroductoryJourney.EmbeddedJson + "\n");
    return 0;
}

// Joining the words gives the same text as a typed line, or an empty one if no arguments are left.
var firstCommand = string.Join(' ', rest!);
if (firstCommand.StartsWith('-')) return FailInvalid(firstCommand);

Console.SetOut(new LogWriter(Console.Out));

var address = new Uri($"http://127.0.0.1:{port}/");
var server = new LocalServer(folder, static () => DateTime.UtcNow, new SocketsHttpHandler(), address);
var proxy = new ServerProxy(server);
var commands = new Commands(server, proxy);

string designerToken;
IReadOnlyList<string> damagedAccounts;
HttpFrontend frontend;
FileStream folderLock;
try
{
    // Another server on the same folder would overwrite the accounts.
    Directory.CreateDirectory(folder);
    // FileShare.None makes a second server fail here with an IOException. The open handle is the
    // lock, not the file's existence, so a file left by a killed process blocks nothing.
    folderLock = new(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
    designerToken = server.DesignerToken.Path;
    damagedAccounts = server.FindDamagedAccounts();
    // This comes last because the constructor starts listening. It throws if the port is taken.
    frontend = new(address, proxy);
}
catch (Exception e)
    when (e is HttpListenerException or IOException or UnauthorizedAccessException or ArgumentException)
{
    return Fail($"Failed to serve {address} from '{folder}': {e.Message}");
}

// Ctrl+C or closing the terminal stops the server only after the current command. Otherwise, a reward could reach only
// some of the players.
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, commands.FinishCurrent);
using var term = PosixSignalRegistration.Create(PosixSignal.SIGTERM, commands.FinishCurrent);
using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, commands.FinishCurrent);

// This runs before Serve, so even the first request sees the effect of the command.
if (firstCommand != "" && !commands.TryRun(firstCommand)) return FailInvalid(firstCommand);

Console.WriteLine($"Serving {address} from {folder}");
Console.WriteLine($"The level editor needs the token in {designerToken}");
foreach (var path in damagedAccounts)
{
    Console.WriteLine($"{path} is damaged. Correct it and restart the server, or the player gets a new account.");
}

// Not awaited yet, so that requests are answered while the loop below waits for input.
var serving = frontend.Serve();
while (Console.ReadLine() is { } line)
{
    if (line.Trim() != "" && !commands.TryRun(line))
    {
        Console.WriteLine($"Invalid command '{line}'. See --help for a list.");
    }
}
Console.WriteLine("The input has ended. The server keeps running, but accepts no more commands.");
// Returning at the end of the input would end the process, and the server with it.
await serving;
// Using the stream after the await also keeps it reachable, so the garbage collector cannot
// release the lock while the server runs.
folderLock.Dispose();
return 0;

// Only plain digits from 1 to 65535 pass: "+80", " 80", "0" and "65536" are refused.
static bool TryParsePort(string text, out int port) =>
    int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out port) && port is > 0 and <= ushort.MaxValue;

static int FailInvalid(string text) => Fail($"Invalid command or option '{text}'. See --help for a list.");

static int Fail(string text)
{
    Console.Error.WriteLine(text);
    return 2;
}
