using System.Globalization;
using System.Net;
using Zorvane.Server;
using static System.Environment;

const string Help = """
    Serves the game on this computer, for "Zorvane --server http://127.0.0.1:8090", and prints what it receives.

      server [--port PORT] [--data FOLDER] [COMMAND]
      server --pack FOLDER TO      make a bundle of a folder with a bundle.json, and its manifest
      server --invitation TO       write the journey that comes with the game, activation_events.json, anew

    A command can also be typed while it runs:

      refuse CODE          understand each call and say no, with this code
      status CODE          fail with this HTTP status
      nonsense             answer with something else
      slow SECONDS         take this long
      silent               never answer
      ... at PATH          the same for calls whose path ends so, such as "silent at /init"
      well                 answer as it should again
      debug on|off         let games open their debug tools at their next start
      set KEY [JSON]       serve a remote setting at the next start-up calls, or no longer
      consent on|off       let games ask for consent to the use of personal data at their next start
      grant TYPE QUANTITY  give every player something, such as "grant coins 100"
    """;

var port = 8090;
var folder = Path.Combine(GetFolderPath(SpecialFolder.LocalApplicationData, SpecialFolderOption.DoNotVerify), "Zorvane.Server");
var rest = args.AsSpan();
for (; rest is ["--port" or "--data", var value, ..]; rest = rest[2..])
    if (rest[0] == "--data") folder = value;
    else if (!int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out port) || port is 0 or > ushort.MaxValue)
        return Fail($"'{value}' is no port.");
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
if (first != "" && !commands.TryRun(first)) return Fail($"'{first}' is no command; --help tells them.");

string designerToken;
HttpFrontend door;
try
{
    designerToken = server.DesignerToken.Path;
    door = new(address, gate);
}
catch (Exception e) when (e is HttpListenerException or IOException or UnauthorizedAccessException)
{
    return Fail($"{address} cannot serve from '{folder}': {e.Message}");
}
Console.WriteLine($"{address} serves from {folder}");
Console.WriteLine($"Designers of levels need the token in {designerToken}");
var serving = door.Serve();
while (Console.ReadLine() is { } line)
    if (line.Trim() != "" && !commands.TryRun(line)) Console.WriteLine($"'{line}' is no command; --help tells them.");
await serving;   // standard input has ended, but the server keeps running
return 0;

static int Fail(string text)
{
    Console.Error.WriteLine(text);
    return 2;
}
