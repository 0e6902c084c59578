/*
 * Checks what the game posts to the team's chat, without a real chat. FakeChat sits in front of
 * the test proxy: it records and answers requests to the chat's host, and adds the chat
 * configuration to the response of the init call. Start sets the chat's address and launches the
 * game, and tests then read the recorded posts in order. The first post of an install opens a
 * thread, so it is included in the expected counts.
 */
using System.Net;
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

/// <summary>Tests posting errors, logs and screenshots to the team's chat.</summary>
public sealed class TeamChatTests : GameTest
{
    /// <summary>Fakes the team chat, and adds its configuration to the response of the init call.</summary>
    sealed class FakeChat(HttpMessageHandler others) : DelegatingHandler(others)
    {
        public readonly List<(string Path, string Form)> Posts = [];
        /// <summary>
        /// The "ts" value identifies the thread; later posts must send it back as thread_ts.
        /// </summary>
        public string Answer = """{ "ok": true, "ts": "17.5" }""";

        protected override async Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request, CancellationToken cancel)
        {
            if (request.RequestUri!.Host == "chat.invalid")
            {
                // Decoded so that tests can search for plain text instead of its escaped form.
                var form = WebUtility.UrlDecode(await request.Content!.ReadAsStringAsync(cancel));
                // Requests may run at the same time on several threads, and the list does not
                // support that by itself.
                lock (Posts) Posts.Add((request.RequestUri.AbsolutePath, form));
                return new() { Content = new StringContent(Answer) };
            }

            var answer = await base.SendAsync(request, cancel);
            if (!request.RequestUri.AbsolutePath.EndsWith("init", StringComparison.Ordinal)) return answer;

            var body = JObject.Parse(await answer.Content.ReadAsStringAsync(cancel));
            // Responses without a debug section are left as they are, so the chat is configured
            // only for those who get one.
            if (body["debug"] is JObject debug)
            {
                debug["slack_config"] = new JObject { ["token"] = "key", ["channel"] = "testers" };
            }
            return new() { Content = new StringContent(body.ToString()) };
        }
    }

    const string Yellow = "#FFEB04";
    const string Red = "#FF0000";

    readonly FakeChat fakeChat;

    /// <summary>
    /// The handler must be in place before the game starts, because the configuration arrives with
    /// the init call.
    /// </summary>
    public TeamChatTests()
    {
        fakeChat = new(Program.Proxy);
        Program.WebHandlerOverride = fakeChat;
        Program.BuiltInServer.TreatsAllAsTesters = true;
    }

    /// <summary>
    /// Also used after a restart, so the address is set again before each launch.
    /// </summary>
    void Start()
    {
        SDK.Settings.TeamChatUrl = "http://chat.invalid/";
        Program.Start();
        Host.Run(2);
    }

    [Fact]
    public void Errors_are_posted_to_one_thread_per_install()
    {
        Start();
        Log.Error("The roof leaks");
        Log.Error("The pump leaks");
        Log.Warning("It rains");
        Host.Run(1);
        Assert.Equal(3, fakeChat.Posts.Count);   // the start of the thread and the two errors
        Assert.All(fakeChat.Posts, static post => Assert.Equal("/api/chat.postMessage", post.Path));

        var start = fakeChat.Posts[0].Form;
        Assert.Contains(SDK.GameServer.InstallId, start);
        Assert.Matches($"Branch: `.*`, Build: <!date\\^[0-9]+\\^.+>, #{App.Build}", start);

        // Found by its text and not by its position, so the order in which the two errors arrive
        // does not matter.
        var reply = fakeChat.Posts.First(static post => post.Form.Contains("The pump leaks")).Form;
        Assert.Contains("&thread_ts=17.5&", reply);
        Assert.Contains(Yellow, reply);

        Restart();
        Start();
        Log.Exception(new InvalidOperationException("The pump burst"));
        Host.Run(1);
        // Only one more than before the restart: the thread is remembered, and no second one is
        // opened.
        Assert.Equal(4, fakeChat.Posts.Count);
        Assert.Contains(Red, fakeChat.Posts[3].Form);
    }

    [Fact]
    public void An_error_that_occurs_every_four_seconds_is_posted_at_most_every_ten()
    {
        Start();
        List<int> postedAfter = [];
        for (var second = 0; second < 24; second += 4)
        {
            var earlierPosts = fakeChat.Posts.Count;
            Log.Error("The pump leaks");
            Host.Run(4);
            if (fakeChat.Posts.Count > earlierPosts) postedAfter.Add(second);
        }
        // Errors occur at 0, 4, 8, 12, 16 and 20 seconds. After the post at 0, the one at 12 is
        // the first that is at least 10 seconds later; the one at 20 comes only 8 seconds after
        // that.
        Assert.Equal([0, 12], postedAfter);
        Assert.Equal(1 + 2, fakeChat.Posts.Count);   // the start of the thread and one post each time
    }

    [Fact]
    public void An_invalid_chat_response_does_not_block_further_posts()
    {
        // This is not JSON, so no thread can be read from it, and the next error must be posted
        // all the same.
        fakeChat.Answer = "<html>Sorry</html>";
        Start();

        Log.Error("The pump leaks");
        Host.Run(1);
        Assert.Equal(2, fakeChat.Posts.Count);   // the start of the thread, which got this response, and the error
    }

    List<SimpleItemCell> OpenUploadOptions()
    {
        Scene.Container.Resolve<DebugScreenSendToSlackJobCreator>().ShowScreen();
        Host.Run(1);
        return RunningGame.CurrentScreen.GetAllInChildren<SimpleItemCell>();
    }

    [Fact]
    public void Testers_can_upload_the_log_of_each_launch()
    {
        Start();
        Log.Warning("Last words");
        Restart();
        Assert.Contains("[Warning] Last words", File.ReadAllText(DebugLogToFile.FilePathForAppStart(1)));

        Start();
        Log.Info("The second start");
        var logs = OpenUploadOptions()[4..];   // the other files come first
        Assert.Equal(2, logs.Count);
        // The newest launch comes first, so the log of the running session has the higher number
        // and is at the top.
        Assert.StartsWith("Send debug_log_2.txt", logs[0].Model!.Label);
        Assert.StartsWith("Send debug_log_1.txt", logs[1].Model!.Label);

        Player.Click(logs[0].Rectangle);
        Host.Run(1);
        Assert.Equal("/api/files.upload", fakeChat.Posts[^1].Path);
        Assert.Contains("[Log] The second start", fakeChat.Posts[^1].Form);
        AssertNothingFailed();
    }

    [Fact]
    public void Testers_can_upload_the_current_events()
    {
        Start();
        var events = OpenUploadOptions().Single(static option => option.Model!.Label == "Send liveOps events config");
        Player.Click(events.Rectangle);
        Host.Run(1);

        Assert.Contains("event_id", fakeChat.Posts[^1].Form);
        AssertNothingFailed();
    }

    [Fact]
    public void Screenshots_for_the_chat_show_the_whole_screen_in_a_small_file()
    {
        Start();
        var file = ScreenshotHelper.GetScreenShotData();
        var picture = Texture.Decode(file)!;
        Assert.Equal((Screen.Width, Screen.Height), (picture.Width, picture.Height));
        // The limit of 50,000 bytes holds for the full resolution, so the size may not be reached
        // by shrinking the picture.
        Assert.True(file.Length < 50_000);

        Scene.Container.Resolve<DebugErrorSlackLogger>().SendPayload(new ImagePayload("screen", file));
        Host.Run(1);
        Assert.Equal("/api/files.upload", fakeChat.Posts[^1].Path);
        Assert.Contains("filename=\"screen.jpg\"", fakeChat.Posts[^1].Form);
    }

    /// <summary>
    /// Units change at 1024, so 1000 stays in bytes and 1536 / 1024 gives 1.5 KB. Three times 2^30
    /// bytes are 3 * 1024 = 3072 MB, since sizes of this range are not shown in gigabytes.
    /// </summary>
    [Theory]
    [InlineData(0, "0 B")]
    [InlineData(1000, "1000 B")]
    [InlineData(1536, "1.5 KB")]
    [InlineData(3L << 30, "3072 MB")]
    public void Formats_file_sizes(long bytes, string text) =>
        Assert.Equal(text, DebugScreenSendToSlackJobCreator.FormatSize(bytes));
}
