using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.DebugTools;

/// <summary>Posts messages and files to the team's chat. Each install has its own conversation thread.</summary>
/// <param name="url">The base URL of the chat service.</param>
public sealed class SlackLogger(string url, string token, string channel) : ISlackLogger
{
    /// <summary>Metadata stored by the build process.</summary>
    /// <param name="Timestamp">The build time in Unix seconds.</param>
    sealed record BuildInfo(
        [property: JsonProperty("timestamp")] string? Timestamp,
        [property: JsonProperty("current_branch")] string? CurrentBranch);

    const string BuildIcon = ":desktop_computer:";

    static readonly string[] icons =
    [
        ":herb:", ":seedling:", ":four_leaf_clover:", ":tulip:", ":sunflower:", ":blossom:", ":hibiscus:",
        ":potted_plant:", ":deciduous_tree:", ":bee:", ":ladybug:",
    ];
    static readonly string[] winterIcons = [":snowflake:", ":snowman:", ":evergreen_tree:"];

    readonly PrefsValue<string> mainThreadId = new("slack_threadId", "");

    /// <summary>
    /// The task that posts the first message of the conversation thread. All other messages wait for it.
    /// </summary>
    Task? firstMessage;

    public async Task SendLog(string condition, string stacktrace, string color)
    {
        await StartInitialThread();

        var attachment = new JObject
        {
            ["title"] = condition,
            ["text"] = $"```{stacktrace}```",
            ["color"] = color,
        };
        await SendPostMessage("attachments", new JArray(attachment));
    }

    public async Task SendPayload(FilePayload payload)
    {
        await StartInitialThread();

        var name = payload.FileName;
        var form = GetForm()
            .Field("filename", name)
            .Field("filetype", payload.Extension)
            .Field("initial_comment", name)
            .File("file", payload.Value, name);
        await Send("/api/files.upload", form);
    }

    Task StartInitialThread()
    {
        if (mainThreadId.Value != "") return Task.CompletedTask;

        firstMessage ??= PostInitialText();
        return firstMessage;
    }

    /// <summary>
    /// Starts the conversation thread. If this fails, all messages of this launch are posted directly to the channel.
    /// </summary>
    async Task PostInitialText()
    {
        var threadId = await SendPostMessage("blocks", GenerateInitialText());
        if (threadId is not null) mainThreadId.Value = threadId;
    }

    static JArray GenerateInitialText()
    {
        return
        [
            Section($"{BuildIcon} {App.Version} ({BuildNumber.GetBuildNumber()})"),
            Section(GetBuildInfo()),
            Divider(),
            Context($"*IDFA:* `{IDFAHelper.Get()}`", $"*IDFV:* `{Device.Id}`"),
            Divider(),
            Context($"InstallId: `{SDK.GameServer.InstallId}`", $"ExternalId: `{SDK.GameServer.ExternalId}`"),
            Divider(),
            Context($"Server env: `{SDK.GameServer.Config?.Environment}`"),
        ];

        static JObject Words(string text) => new() { ["type"] = "mrkdwn", ["text"] = text };
        static JObject Section(string text) => new() { ["type"] = "section", ["text"] = Words(text) };
        static JObject Divider() => new() { ["type"] = "divider" };
        static JObject Context(params IEnumerable<string> texts) =>
            new() { ["type"] = "context", ["elements"] = new JArray(texts.Select(Words)) };
    }

    /// <summary>
    /// Returns the build's branch, time and number, or an empty string if the metadata is missing. The chat shows the
    /// time in each reader's time zone.
    /// </summary>
    static string GetBuildInfo()
    {
        var build = JSON.DeserializeWithExplicitDefaultValue<BuildInfo>(Resources.Text("QRVBuildInfo"), null);
        if (build is null) return "";

        var time = $"<!date^{build.Timestamp}^{{date_short_pretty}} at {{time}}|{build.Timestamp}>";
        return $"Branch: `{build.CurrentBranch}`, Build: {time}, #{BuildNumber.GetBuildNumber()}";
    }

    /// <summary>Posts a message and returns its ID, or null if the chat did not accept it.</summary>
    async Task<string?> SendPostMessage(string part, JArray content)
    {
        var form = GetForm().Field(part, content.ToString(Formatting.None));
        var answer = await Send("/api/chat.postMessage", form);
        try { return (string?)JObject.Parse(answer)["ts"]; }
        catch (JsonException) { return null; }
    }

    WebForm GetForm()
    {
        var isWinter = Time.Local.Month is 12 or 1;
        var seasonIcons = isWinter ? winterIcons : icons;
        return new WebForm()
            .Field("token", token)
            .Field("channel", channel)
            .Field("channels", channel)
            .Field("thread_ts", mainThreadId.Value)
            .Field("username", "Zorvane")
            .Field("icon_emoji", seasonIcons.RandomElement());
    }

    async Task<string> Send(string path, WebForm form)
    {
        using var request = WebRequest.Post(url.TrimEnd('/') + path, form);
        await request.Send();
        return request.Text;
    }
}
