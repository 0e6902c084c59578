using System.Net;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// The game server and the live-ops service in a box: answers whatever is sent to its address and passes every other request on. It reads
/// its folder with the first request, on the thread of that request.
/// </summary>
public sealed class LocalServer : DelegatingHandler
{
    const string GameApiPath = "/api/v4/";

    /// <summary>Where the game finds it inside its own process. No network knows this name.</summary>
    public static Uri BoxAddress { get; } = new("http://server.zorvane.invalid/");

    readonly Lock gate = new();
    readonly Uri address;
    readonly Func<DateTime> now;
    readonly string folder;
    readonly Journal journal;
    readonly Catalogue catalogue;
    readonly DebugSaves debugSaves;
    readonly EditorApi editor;
    Accounts? accounts;

    /// <param name="folder">Keeps the accounts and the journal; nobody else writes there.</param>
    /// <param name="now">The universal time that the content follows, read on any thread.</param>
    /// <param name="others">Answers all requests to other addresses.</param>
    /// <param name="address">Where clients reach it, when that is not the process itself.</param>
    public LocalServer(string folder, Func<DateTime> now, HttpMessageHandler others, Uri? address = null) : base(others)
    {
        this.now = now;
        this.address = address ?? BoxAddress;
        this.folder = folder;
        journal = new(Path.Combine(folder, "journal.jsonl"));
        catalogue = new(this.address);
        debugSaves = new(Path.Combine(folder, "debug_saves"), this.address);
        editor = new(Path.Combine(folder, "levels"), catalogue, now);
    }

    /// <summary>Use it only while <see cref="gate"/> is held. What cannot be read now is tried again with the next request.</summary>
    Accounts Accounts
    {
        get
        {
            if (accounts is not null) return accounts;
            PrivateFile.CreateFolder(folder);   // the journal tells what players do
            return accounts = new(Path.Combine(folder, "accounts"));
        }
    }

    public DesignerToken DesignerToken => editor.Token;

    /// <summary>Every install belongs to a tester: the game opens its debug tools with its next start-up call.</summary>
    public bool MarksTesters { get; set; }

    /// <summary>
    /// The rules on personal data apply to every player, whose consent the game then asks for. They do not while all data stays on the
    /// player's computer.
    /// </summary>
    public bool AsksForConsent { get; set; }

    /// <summary>Serves a setting with every start-up call from now on; null takes it back.</summary>
    public void Set(string key, JToken? value)
    {
        lock (gate)
            if (value is null) catalogue.Wanted.Remove(key);
            else catalogue.Wanted[key] = value;
    }

    /// <summary>All that clients reported, the oldest first: events, triggers and changed attributes.</summary>
    public IReadOnlyList<JObject> ReadJournal()
    {
        lock (gate) return journal.Read();
    }

    /// <summary>Gives every player something, which the game collects with its next call. Returns the number of players.</summary>
    public int Grant(string rewardType, long quantity)
    {
        lock (gate)
        {
            foreach (var account in Accounts.All)
            {
                account.Grant(Documents.Reward(rewardType, quantity), "manual_reward");
                Accounts.Save(account);
            }
            return Accounts.All.Count;
        }
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        if (request.RequestUri is not { } uri || uri.Authority != address.Authority) return await base.SendAsync(request, cancel);
        var body = request.Content is { } content ? await content.ReadAsStringAsync(cancel) : "";
        var answer = Answer(request, uri.AbsolutePath, body);
        return new(answer.Status) { Content = new ByteArrayContent(answer.Body) { Headers = { { "Content-Type", answer.Type } } } };
    }

    Reply Answer(HttpRequestMessage message, string path, string body)
    {
        var method = message.Method;
        try
        {
            if (path.StartsWith(EditorApi.Root, StringComparison.Ordinal))
                return editor.Answer(message, path[EditorApi.Root.Length..], body);
            if (method == HttpMethod.Get)
                return (catalogue.Find(path) ?? debugSaves.Find(path)) is { } file ? Reply.File(file) : Reply.Unknown;
            if (method != HttpMethod.Post) return Reply.Unknown;
            var request = Documents.Parse(body);
            lock (gate)
                return path.StartsWith(GameApiPath, StringComparison.Ordinal)
                    ? new GameApi(Accounts, journal, catalogue, now(), MarksTesters, AsksForConsent)
                        .Answer(path[(GameApiPath.Length - 1)..], request)
                    : new LiveOpsApi(Accounts, journal, catalogue, now()).Answer(path, request);
        }
        catch (Exception e) when (e is JsonException or FormatException or InvalidCastException or InvalidOperationException
            or ArgumentException or OverflowException)
        {
            return Reply.Failure(HttpStatusCode.BadRequest, e);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            lock (gate) accounts = null;   // what the disk has not got did not happen
            return Reply.Failure(HttpStatusCode.InternalServerError, e);
        }
    }
}
