/*
 * The tests run the program against FakeChat, a web handler that answers requests to chat.invalid
 * itself and records them in Posts, while other requests go on to Program.Proxy. The constructor
 * installs it before Start sets the chat address and launches the program. The response of the
 * init call, extended by FakeChat, tells the program the token and the channel. After letting time
 * pass with Host.Run, the tests read Posts to see what was sent.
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
        /// The program has to return the "ts" of this answer as thread_ts in its replies; a test
        /// can replace the text to simulate a broken chat.
        /// </summary>
        public string Answer = """{ "ok": true, "ts": "17.5" }""";

        protected override async Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request, CancellationToken cancel)
        {
            if (request.RequestUri!.Host == "chat.invalid")
            {
                var form = WebUtility.UrlDecode(await request.Content!.ReadAsStringAsync(cancel));
                // Requests can overlap, so additions to the list are locked.
                lock (Posts) Posts.Add((request.RequestUri.AbsolutePath, form));
                return new() { Content = new StringContent(Answer) };
            }

            var answer = await base.SendAsync(request, cancel);
            // Other responses pass unchanged. The init response is rebuilt with just its body, so
            // its original status and headers are lost, and without a "debug" object it gets no
            // chat configuration.
            if (!request.RequestUri.AbsolutePath.EndsWith("init", StringComparison.Ordinal)) return answer;

            var body = JObject.Parse(await answer.Content.ReadAsStringAsync(cancel));
            if (body["debug"] is JObject debug)
            {
                debug["slack_config"] = new JObject { ["token"] = "key", ["channel"] = "testers" };
            }
            return new() { Content = new StringContent(body.ToString()) };
        }
    }

    readonly FakeChat fakeChat;

    public TeamChatTests()
    {
        fakeChat = new(Program.Proxy);
        Program.WebHandlerOverride = fakeChat;
        Program.BuiltInServer.TreatsAllAsTesters = true;
    }

    void Start()
    {
        SDK.Settings.TeamChatUrl = "http://chat.invalid/";
        Program.Start();
        Host.Run(2);
    }

    [Fact]
    public void Errors_are_posted_to_one_thread_per_install_and_repeated_at_most_every_ten_seconds()
    {
        Start();
        Log.Error("The roof leaks");   // posted at the same time as the next error, so either may arrive first
        // Errors occur at 0, 4, 8, 12, 16 and 20 seconds. The first round makes three posts: the
        // opening one of the thread, the roof and the pump. The pump is repeated at 12, when ten
        // seconds have passed, but not at 16 or 20, which are only 4 and 8 seconds later. The
        // warnings add nothing to the count.
        for (var second = 0; second < 24; second += 4)
        {
            Log.Error("The pump leaks");
            Log.Warning("It rains");
            Host.Run(4);
            Assert.Equal(second < 12 ? 3 : 4, fakeChat.Posts.Count);
        }

        Assert.All(fakeChat.Posts, static post => Assert.Equal("/api/chat.postMessage", post.Path));

        var first = fakeChat.Posts[0].Form;
        Assert.Contains(SDK.GameServer.InstallId, first);
        Assert.Matches($"Branch: `.*`, Build: <!date\\^[0-9]+\\^.+>, #{App.Build}", first);

        var reply = fakeChat.Posts.First(static post => post.Form.Contains("The pump leaks")).Form;
        Assert.Contains("&thread_ts=17.5&", reply);
        Assert.Contains("#FFEB04", reply);

        // The second launch adds just the exception, the fifth post; a sixth would mean that it
        // opened a thread of its own.
        Restart();
        Start();
        Log.Exception(new InvalidOperationException("The pump burst"));
        Host.Run(1);
        Assert.Equal(5, fakeChat.Posts.Count);
        Assert.Contains("#FF0000", fakeChat.Posts[4].Form);
    }

    [Fact]
    public void An_invalid_chat_response_does_not_block_further_posts()
    {
        // This answer is not JSON and has no "ts", yet the error must follow the opening post,
        // which makes two.
        fakeChat.Answer = "<html>Sorry</html>";
        Start();

        Log.Error("The pump leaks");
        Host.Run(1);
        Assert.Equal(2, fakeChat.Posts.Count);
    }

    [Fact]
    public void Testers_can_upload_the_current_events_and_the_log_of_each_launch()
    {
        Start();
        Log.Warning("Last words");
        Restart();
        // The log of the ended launch is read before the next Start, while it still has number 1.
        Assert.Contains("[Warning] Last words", File.ReadAllText(DebugLogToFile.FilePathForAppStart(1)));

        Start();
        Log.Info("The second start");
        // The option at index 3 uploads the events, and the logs follow from index 4, newest
        // first. The second word of a label is the file name.
        var logs = OpenOptions()[4..];
        Assert.Equal(
            ["debug_log_2.txt", "debug_log_1.txt"],
            logs.Select(static option => option.Model!.Label!.Split(' ')[1]));

        Player.Click(logs[0].Rectangle);
        Host.Run(1);
        Assert.Equal("/api/files.upload", fakeChat.Posts[^1].Path);
        Assert.Contains("[Log] The second start", fakeChat.Posts[^1].Form);

        var events = OpenOptions()[3];
        Player.Click(events.Rectangle);
        Host.Run(1);
        Assert.Contains("event_id", fakeChat.Posts[^1].Form);
        AssertNothingFailed();

        // Shows the screen anew for each upload and returns its cells in the order of the options,
        // which the indexes above depend on.
        List<SimpleItemCell> OpenOptions()
        {
            Scene.Container.Resolve<DebugScreenSendToSlackJobCreator>().ShowScreen();
            Host.Run(1);
            return RunningGame.CurrentScreen.GetAllInChildren<SimpleItemCell>();
        }
    }

    [Fact]
    public void Screenshots_for_the_chat_show_the_whole_screen_in_a_small_file()
    {
        Start();
        var file = ScreenshotHelper.GetScreenShotData();
        var picture = Texture.Decode(file)!;
        Assert.Equal((Screen.Width, Screen.Height), (picture.Width, picture.Height));
        // The limit is in bytes, for the encoded file and not for the decoded picture.
        Assert.True(file.Length < 50_000);

        Scene.Container.Resolve<DebugErrorSlackLogger>().SendPayload(new ImagePayload("screen", file));
        Host.Run(1);
        Assert.Equal("/api/files.upload", fakeChat.Posts[^1].Path);
        Assert.Contains("filename=\"screen.jpg\"", fakeChat.Posts[^1].Form);
    }

    /// <summary>
    /// Units are steps of 1024: 1000 stays in bytes and 1536 / 1024 gives 1.5 KB. MB is the largest
    /// unit, so 3 × 1024 MB is not written in GB.
    /// </summary>
    [Theory]
    [InlineData(0, "0 B")]
    [InlineData(1000, "1000 B")]
    [InlineData(1536, "1.5 KB")]
    [InlineData(3L << 30, "3072 MB")]
    public void Formats_file_sizes(long bytes, string text) =>
        Assert.Equal(text, DebugScreenSendToSlackJobCreator.FormatSize(bytes));
}
