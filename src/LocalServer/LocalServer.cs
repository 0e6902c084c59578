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
    public LocalServer(string folder, Func<DateTime> now, HttpMessageHandler innerHandler, Uri? address = null)
        : base(innerHandler)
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
            accounts = new(Path.Combine(folder, "accounts"));
            return accounts;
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

    /// <summary>Returns the paths of account files that cannot be read, for example after a mistake in editing.</summary>
    public IReadOnlyList<string> FindDamagedAccounts()
    {
        lock (gate) return Accounts.DamagedFiles;
    }

    /// <summary>
    /// Grants a reward to every player, or to none if it cannot be saved. The game collects it after its next init call.
    /// Returns the number of players.
    /// </summary>
    public int Grant(string rewardType, long quantity)
    {
        lock (gate)
        {
            try
            {
                foreach (var account in Accounts.All)
                {
                    account.Grant(Documents.Reward(rewardType, quantity), "manual_reward");
                }
                Accounts.SaveAll();
                return Accounts.All.Count;
            }
            catch
            {
                accounts = null;   // discard the reward that could not be saved
                throw;
            }
        }
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        var uri = request.RequestUri;
        if (uri is null || uri.Authority != address.Authority) return await base.SendAsync(request, cancel);

        var body = request.Content is null ? "" : await request.Content.ReadAsStringAsync(cancel);
        var reply = Answer(request, uri.AbsolutePath, body);

        var content = new ByteArrayContent(reply.Body);
        content.Headers.Add("Content-Type", reply.Type);
        return new(reply.Status) { Content = content };
    }

    Reply Answer(HttpRequestMessage message, string path, string body)
    {
        try
        {
            if (path.StartsWith(EditorApi.Root, StringComparison.Ordinal))
            {
                return editor.Answer(message, path[EditorApi.Root.Length..], body);
            }
            if (message.Method == HttpMethod.Get) return GetFile(path);
            if (message.Method == HttpMethod.Post) return AnswerPost(path, Documents.Parse(body));
            return Reply.Unknown;
        }
        catch (Exception e) when (IsCausedByRequest(e))
        {
            return Reply.Failure(HttpStatusCode.BadRequest, e);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Discard changes that could not be saved. The next request reads the accounts again.
            lock (gate) accounts = null;
            return Reply.Failure(HttpStatusCode.InternalServerError, e);
        }
    }

    Reply GetFile(string path)
    {
        var file = catalogue.Find(path) ?? debugSaves.Find(path);
        return file is null ? Reply.Unknown : Reply.File(file);
    }

    Reply AnswerPost(string path, JObject request)
    {
        lock (gate)
        {
            if (path.StartsWith(GameApiPath, StringComparison.Ordinal))
            {
                var gameApi = new GameApi(Accounts, journal, catalogue, now(), TreatsAllAsTesters, AsksForConsent);
                return gameApi.Answer(path[(GameApiPath.Length - 1)..], request);
            }

            var liveOpsApi = new LiveOpsApi(Accounts, journal, catalogue, now());
            return liveOpsApi.Answer(path, request);
        }
    }

    /// <summary>Returns whether the exception is of a kind that invalid requests cause.</summary>
    static bool IsCausedByRequest(Exception e) => e
        is JsonException
        or FormatException
        or InvalidCastException
        or InvalidOperationException
        or ArgumentException
        or OverflowException;
}
