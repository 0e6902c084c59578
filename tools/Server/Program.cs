using System.Globalization;
using System.Net;
using Zorvane.Server;
using static System.Environment;

const string Help = """
    Runs the game server on this computer, for "Zorvane --server http://127.0.0.1:8090", and logs all requests.

      server [--port PORT] [--data FOLDER] [COMMAND]
      server --pack FOLDER TO      pack a folder with a bundle.json into a bundle and its manifest, and save them in the folder TO
      server --invitation FILE     write activation_events.json, the journey that ships with the game, to FILE

    Commands can also be typed while the server is running:

      refuse CODE          reject all requests with this error code
      status CODE          fail all requests with this HTTP status
      nonsense             send invalid responses
      slow SECONDS         delay all responses
      silent               never respond
      ... at PATH          do this only for requests whose path ends with PATH, such as "silent at /init"
      well                 respond normally again
      debug on|off         whether games enable their debug tools, from their next launch
      set KEY [JSON]       send a remote setting with the next start-up calls; without a value, stop sending it
      consent on|off       whether games ask for consent to the use of personal data, from their next launch
      grant TYPE QUANTITY  give something to every player, such as "grant coins 100"
    """;

var port = 8090;
var folder = Path.Combine(GetFolderPath(SpecialFolder.LocalApplicationData, SpecialFolderOption.DoNotVerify), "Zorvane.Server");
var rest = args.AsSpan();
for (; rest is ["--port" or "--data", var value, ..]; rest = rest[2..])
    if (rest[0] == "--data") folder = value;
    else if (!int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out port) || port is 0 or > ushort.MaxValue)
        return Fail($"'{value}' is not a valid port.");
if (rest is ["--help", ..])
{
    Console.WriteLine(Help);
    return 0;
}
if (rest is ["--pack", var source, var target]) return Packer.Pack(source, target) is { } complaint ? Fail(complaint) : 0;
if (rest is ["--invitation", var file])
{
    File.WriteAllText(file, Invitation.EmbeddedJson + "\n");
    return 0;
}

var address = new Uri($"http://127.0.0.1:{port}/");
var server = new LocalServer(folder, static () => DateTime.UtcNow, new SocketsHttpHandler(), address);
var gate = new ServerProxy(server);
var commands = new Commands(server, gate);
var first = string.Join(' ', rest!);
if (first != "" && !commands.TryRun(first)) return Fail($"Unknown command '{first}'. See --help for a list.");

string designerToken;
HttpFrontend door;
try
{
    designerToken = server.DesignerToken.Path;
    door = new(address, gate);
}
catch (Exception e) when (e is HttpListenerException or IOException or UnauthorizedAccessException)
{
    return Fail($"Failed to serve {address} from '{folder}': {e.Message}");
}
Console.WriteLine($"Serving {address} from {folder}");
Console.WriteLine($"The level editor needs the token in {designerToken}");
var serving = door.Serve();
while (Console.ReadLine() is { } line)
    if (line.Trim() != "" && !commands.TryRun(line)) Console.WriteLine($"Unknown command '{line}'. See --help for a list.");
await serving;   // standard input has ended; keep serving
return 0;

static int Fail(string text)
{
    Console.Error.WriteLine(text);
    return 2;
}
