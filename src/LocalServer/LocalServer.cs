using System.Net;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// The built-in game server and live-ops service, implemented as an HTTP handler. Answers requests to its own address
/// and passes on all others. The accounts are not read until they are first needed, on the thread that needs them.
/// </summary>
public sealed class LocalServer : DelegatingHandler
{
    const string GameApiPath = "/api/v4/";

    /// <summary>
    /// The server's address when it runs inside the game's process. The host name does not exist on any network.
    /// </summary>
    public static Uri InProcessAddress { get; } = new("http://server.zorvane.invalid/");

    readonly Lock gate = new();
    readonly Uri address;
    readonly Func<DateTime> now;
    readonly string folder;
    readonly Journal journal;
    readonly Catalogue catalogue;
    readonly DebugSaves debugSaves;
    readonly EditorApi editor;
    Accounts? accounts;

    /// <param name="folder">
    /// The folder for the server's data, such as the accounts. Only one server may use it at a time.
    /// </param>
    /// <param name="now">Returns the current UTC time; called on any thread.</param>
    /// <param name="innerHandler">Handles requests to other addresses.</param>
    /// <param name="address">The address of the server; null if it is only used inside the game's process.</param>
    public LocalServer(string folder, Func<DateTime> now, HttpMessageHandler innerHandler, Uri? address = null) : base(innerHandler)
    {
        this.now = now;
        this.address = address ?? InProcessAddress;
        this.folder = folder;
        journal = new(Path.Combine(folder, "journal.jsonl"));
        catalogue = new(this.address);
        debugSaves = new(Path.Combine(folder, "debug_saves"), this.address);
        editor = new(Path.Combine(folder, "levels"), catalogue, now);
    }

    /// <summary>
    /// The accounts, read on first access. Must only be accessed while holding <see cref="gate"/>. If reading fails,
    /// the next request tries again.
    /// </summary>
    Accounts Accounts
    {
        get
        {
            if (accounts is not null) return accounts;
            PrivateFile.CreateFolder(folder);   // private, because the journal records what players do
            return accounts = new(Path.Combine(folder, "accounts"));
        }
    }

    public DesignerToken DesignerToken => editor.Token;

    /// <summary>
    /// Whether to treat every install as a tester's, which enables the game's debug tools from the next init call on.
    /// </summary>
    public bool TreatsAllAsTesters { get; set; }

    /// <summary>
    /// Whether privacy rules apply to every player, so that the game asks for consent. Not needed while all data stays
    /// on the player's computer.
    /// </summary>
    public bool AsksForConsent { get; set; }

    /// <summary>
    /// Overrides a remote config value in the responses to all init calls from now on. Null removes the override.
    /// </summary>
    public void Set(string key, JToken? value)
    {
        lock (gate)
        {
            if (value is null) catalogue.SettingOverrides.Remove(key);
            else catalogue.SettingOverrides[key] = value;
        }
    }

    /// <summary>
    /// Returns what clients have reported, as far back as the journal goes: events, triggers and changed attributes.
    /// </summary>
    public IReadOnlyList<JObject> ReadJournal()
    {
        lock (gate) return journal.Read();
    }

    /// <summary>
    /// Grants a reward to every player. The game collects it after its next init call. Returns the number of players.
    /// </summary>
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
            {
                return editor.Answer(message, path[EditorApi.Root.Length..], body);
            }
            if (method == HttpMethod.Get)
            {
                return (catalogue.Find(path) ?? debugSaves.Find(path)) is { } file ? Reply.File(file) : Reply.Unknown;
            }
            if (method != HttpMethod.Post) return Reply.Unknown;
            var request = Documents.Parse(body);
            lock (gate)
            {
                return path.StartsWith(GameApiPath, StringComparison.Ordinal)
                    ? new GameApi(Accounts, journal, catalogue, now(), TreatsAllAsTesters, AsksForConsent)
                        .Answer(path[(GameApiPath.Length - 1)..], request)
                    : new LiveOpsApi(Accounts, journal, catalogue, now()).Answer(path, request);
            }
        }
        catch (Exception e) when (e is JsonException or FormatException or InvalidCastException or InvalidOperationException
            or ArgumentException or OverflowException)
        {
            return Reply.Failure(HttpStatusCode.BadRequest, e);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            lock (gate) accounts = null;   // discard changes that could not be saved; the next request reads the accounts again
            return Reply.Failure(HttpStatusCode.InternalServerError, e);
        }
    }
}
