/*
 * Checks how the client introduces itself to the game server: a new install calls /install_init
 * and receives a token, which later launches send to /init. The tests set
 * Program.Proxy.Interceptor to inject faults, let time pass with Wait(), and read the calls with
 * TakeRequests() or TakePaths(). Both take the calls away, so tests empty the record before the
 * step they observe. Preferences that a launch has to see are set after Restart() and before
 * Connect() or Program.Start(), while Reconnect() alone serves as a plain second launch. The retry
 * tests rely on delays that grow by 10 seconds each time.
 */
using System.Text;
using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class InitCallTests : ServerTest
{
    /// <summary>Returns the paths of all init calls since the last call.</summary>
    string[] TakePaths() => [.. TakeRequests("init").Select(static request => request.Path)];

    [Fact]
    public void The_first_launch_registers_the_install()
    {
        // The variant and the attribute must be set before Wait(), during which the init call is
        // sent.
        Client.BuildVariant = "google";
        Client.SetCustomAttribute("preinstall", "none");
        Wait(1);

        var (path, install) = Assert.Single(TakeRequests("init"));
        Assert.Equal("/install_init", path);
        Assert.Equal(Client.InstallId, (string?)install["install_id"]);
        Assert.Equal(Client.ExternalId, (string?)install["external_id"]);
        Assert.Equal("zorvane", (string?)install["app_id"]);
        Assert.Equal(App.Version, (string?)install["app_version"]);
        Assert.Equal(Device.Id, (string?)install["idfv"]);
        Assert.Equal(Device.Model, (string?)install["device_model"]);
        Assert.Equal("google", (string?)install["build_variant"]);
        Assert.Equal(540, (int)install["screen"]!["width"]!);
        Assert.Equal(960, (int)install["screen"]!["height"]!);
        Assert.Equal(1, (int)install["session_id"]!);
        Assert.Equal("none", (string?)install["custom_attributes"]!["preinstall"]);
        Assert.True((long)install["ram_capacity"]! > 500);
        Assert.True(install.ContainsKey("install_mode"));
        AssertNothingFailed();
    }

    [Fact]
    public void Later_launches_send_the_token_of_the_install()
    {
        Wait(1);
        var token = Client.Token();
        var id = Client.InstallId;
        Assert.NotEmpty(token);
        // Discards the call of the first launch, so that Assert.Single() below sees only that of
        // the second.
        TakeRequests("init");

        Reconnect();
        Wait(1);
        var (path, request) = Assert.Single(TakeRequests("init"));
        Assert.Equal("/init", path);
        Assert.Equal(token, (string?)request["token"]);
        Assert.Equal(id, Client.InstallId);

        string[] members =
        [
            "token", "os", "language_code", "idfa", "idfv", "device_model", "app_version", "screen", "utc_offset",
            "session_id", "attribution", "installed_applications", "custom_attributes", "install_mode", "set_app_id",
            "build_variant", "ram_capacity",
        ];
        // Both sides are sorted, so the order is irrelevant, but a missing or additional member
        // fails the test. The install ID is not among them, as the token identifies the install.
        Assert.Equal(members.Order(), request.Properties().Select(static member => member.Name).Order());
        AssertNothingFailed();
    }

    [Fact]
    public void Tokens_are_neither_logged_nor_stored_where_others_can_read_them()
    {
        Restart();
        // With debug logs on, the requests themselves are logged. The check for "/install_init"
        // below proves this, since finding no token in a log without requests would mean nothing.
        PrefsEx.SetBool("QRV_SDK_EnableDebugLogs", true);
        Program.Start();
        _ = SDK.PushNotifications.AskForPermissionsAsync();
        Host.Run(20);   // long enough for the first events to be sent
        Assert.Contains(Logged, static line => line.Text.Contains("/install_init"));

        // Writes the preferences to disk, so that the search through the files covers them too.
        Prefs.Save();
        string[] tokens = [Client.Token(), SDK.PushNotifications.PushToken!];
        Assert.All(tokens, token =>
        {
            Assert.DoesNotContain(Logged, line => line.Text.Contains(token));

            // A file counts as exposed if others may read it and it contains the token.
            // Permissions are checked first, so private files are not opened.
            var exposedFiles = Directory.GetFiles(Folders.Root, "*", SearchOption.AllDirectories)
                .Where(path => Path.GetFileName(path) != "lock" && !IsPrivate(path) && HasText(path, token));
            Assert.Empty(exposedFiles);
        });
    }

    /// <summary>On Windows, files inherit the permissions of their folder.</summary>
    static bool IsPrivate(string path)
    {
        if (OperatingSystem.IsWindows()) return true;

        const UnixFileMode readableByOthers = UnixFileMode.GroupRead | UnixFileMode.OtherRead;
        // Mode 600 gives zero and is private, while 644 has both bits set and is not. One of the
        // two bits is enough to expose a file.
        return (File.GetUnixFileMode(path) & readableByOthers) == 0;
    }

    static bool HasText(string path, string text)
    {
        // Sharing for reading and writing allows opening files that the running game still has
        // open for writing.
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        // Latin-1 turns each byte into one character, so ASCII text is also found inside binary
        // files.
        return new StreamReader(file, Encoding.Latin1).ReadToEnd().Contains(text);
    }

    [Fact]
    public void Null_sections_in_the_response_are_accepted()
    {
        // The sections are present but their members are null. The token makes the answer usable,
        // as an empty object would lead to a retry.
        const string response = """
            {
              "token": "t",
              "debug": { "enabled": null, "slack_config": null },
              "data_regulations": { "gdpr": null },
              "progress": { "version": null }
            }
            """;
        Program.Proxy.Interceptor = Faults.ForPath("/install_init", Faults.RespondWith(response));
        Wait(1);
        Assert.True(Client.InitCallTask.IsCompletedSuccessfully);
    }

    [Fact]
    public void A_response_without_settings_keeps_the_previous_ones()
    {
        Wait(1);
        var known = SDK.RemoteConfig.GetSavedConfigHash();

        // The path "/init" does not match "/install_init", where an underscore precedes "init". A
        // plain "init", as passed to TakeRequests(), matches both.
        Program.Proxy.Interceptor = Faults.ForPath("/init", Faults.RespondWith("""{"settings":null}"""));
        Reconnect();
        Wait(1);

        Assert.True(Client.InitCallTask.IsCompletedSuccessfully);
        // The fetch must complete even though the response brings no settings, or whoever awaits
        // it would be stuck.
        Assert.True(SDK.RemoteConfig.FetchingTask.IsCompletedSuccessfully);
        Assert.Equal(known, SDK.RemoteConfig.GetSavedConfigHash());
    }

    /// <summary>
    /// Lets a test pass a delegate where a service with an init call handler is expected.
    /// </summary>
    sealed class Handler(Action handle) : IGameServerInitCallHandler
    {
        public void InitCallCompleted(InitCallResponse response) => handle();
    }

    [Fact]
    public void Settings_are_updated_before_the_handlers_are_called()
    {
        List<string> seen = [];
        SDK.RemoteConfig.Updated += () => seen.Add("settings");
        // The throwing handler comes before the recording one, as does the broken service below.
        // The expected list is therefore reached only if an exception does not stop those that
        // follow.
        Client.RegisterInitCallHandler(static _ => throw new InvalidOperationException("broken"));
        Client.RegisterInitCallHandler(_ => seen.Add("handler"));

        var brokenService = new Handler(static () => throw new InvalidOperationException("broken"));
        var service = new Handler(() => seen.Add("service"));
        // Creating the emitter is enough to connect the services to the client, so the instance is
        // not kept.
        _ = new InitCallEmitter(Client, [brokenService, service]);

        Wait(1);
        Assert.Equal(["settings", "handler", "service"], seen);
    }

    [Fact]
    public void A_handler_registered_after_the_init_call_is_called_immediately()
    {
        Wait(1);
        InitCallResponse? received = null;
        Client.RegisterInitCallHandler(response => received = response);
        // No time passes after the registration, so the handler must have been called within it,
        // with the same response object.
        Assert.Same(Client.InitCallTask.Result, received);
    }

    [Fact]
    public void Services_can_read_their_own_sections_and_URLs_in_the_response()
    {
        Wait(1);
        var response = Client.InitCallTask.Result;
        Assert.NotNull(response.GetCustomSection<JObject>("asset_bundle_config"));
        // The response does have a token, but it is not handed out as a custom section.
        Assert.Null(response.GetCustomSection<string>("token"));
        Assert.NotNull(response.ConfigUrl("products"));
        Assert.Null(response.ConfigUrl("unknown"));
    }

    [Fact]
    public void Failed_init_calls_are_retried_with_delays_that_increase_to_two_minutes()
    {
        Program.Proxy.Interceptor = Faults.Status(500);

        List<double> waits = [];
        var last = 0.0;
        while (waits.Count < 14)
        {
            Wait(1);
            if (TakeRequests("init").Count == 0) continue;

            // Rounding to tens removes the inaccuracy of checking once per second: a measured wait
            // of 11 seconds becomes 10. The first value is the time from zero to the first call.
            waits.Add(Math.Round((Time.RealExact - last) / 10) * 10);
            last = Time.RealExact;
        }
        Assert.Equal([0, 10, 20, 30, 40, 50, 60, 70, 80, 90, 100, 110, 120, 120], waits);

        Program.Proxy.Interceptor = null;
        // The next retry would be up to 120 seconds away, so success within a second shows that
        // the wait was cut short.
        Client.ForceRetryInit();
        Wait(1);
        Assert.True(Client.InitCallTask.IsCompletedSuccessfully);
    }

    /// <summary>Makes all init calls fail like this, and waits long enough for three retries.</summary>
    /// <returns>The error codes of the failures that the client has reported.</returns>
    List<long> Fail(RequestInterceptor fault)
    {
        List<long> codes = [];
        Client.InitCallFailed += codes.Add;
        Program.Proxy.Interceptor = fault;
        // The delays of 10, 20 and 30 seconds put the retries at about 10, 30 and 60 seconds. The
        // fourth would follow at 100, so at most four calls fit in.
        Wait(70);
        return codes;
    }

    [Theory]
    [InlineData((int)ErrorCodes.UserBanned)]
    [InlineData((int)ErrorCodes.UpdateRequired)]
    public void A_final_refusal_ends_the_init_call_immediately(int code)
    {
        // The code is reported once, and 70 seconds pass without a second call. Only the required
        // update also asks for the popup.
        Assert.Equal([code], Fail(Faults.Refuse(code)));
        Assert.Equal(["/install_init"], TakePaths());
        Assert.Equal(code == ErrorCodes.UpdateRequired, Client.ShowForceUpdatePopup);
    }

    /// <summary>
    /// The second value is the code that the client must report. It is 0 for a bare status 422.
    /// </summary>
    public static TheoryData<RequestInterceptor, long> OtherRefusals =>
        new() { { Faults.Refuse(9), 9 }, { Faults.Status(422), 0 } };

    [Theory]
    [MemberData(nameof(OtherRefusals), DisableDiscoveryEnumeration = true)]
    public void Any_other_refusal_ends_the_init_call_after_three_attempts(RequestInterceptor refusal, long code)
    {
        Assert.Equal([code], Fail(refusal));
        // The attempts fall at about 0, 10 and 30 seconds. A fourth would be due at 60, still
        // within the time that Fail() waits, so its absence shows that the client has given up.
        Assert.Equal(["/install_init", "/install_init", "/install_init"], TakePaths());
        Assert.False(Client.ShowForceUpdatePopup);
    }

    [Theory]
    [InlineData("<html>Welcome!</html>")]
    [InlineData("{}")]
    public void An_init_call_without_a_usable_response_is_retried(string response)
    {
        // Unlike a refusal, an unusable answer is not reported as a failure, and the calls go on
        // past the third attempt.
        Assert.Empty(Fail(Faults.RespondWith(response)));
        Assert.Equal(["/install_init", "/install_init", "/install_init", "/install_init"], TakePaths());
        Assert.False(Client.ShowForceUpdatePopup);
    }

    [Fact]
    public void Requests_waiting_for_a_rejected_init_call_continue_after_a_successful_one()
    {
        Program.Proxy.Interceptor = Faults.Refuse((int)ErrorCodes.UpdateRequired);
        Wait(1);
        var call = Client.Call<UnconsumedRequest, UnconsumedResponse>("/rewards/unconsumed", new());
        // Exceeds the longest retry delay of 120 seconds. The waiting request must neither fail
        // nor complete in that time, and it continues only after ForceReinit() has led to a
        // successful call.
        Wait(200);
        Assert.False(call.IsCompleted);
        Assert.True(Client.ShowForceUpdatePopup);

        Program.Proxy.Interceptor = null;
        Client.ForceReinit();
        Wait(3);
        Assert.True(call.Result.IsSuccessful);
        Assert.False(Client.ShowForceUpdatePopup);
    }

    [Fact]
    public void A_token_rejected_at_launch_is_renewed()
    {
        Wait(1);
        var id = Client.InstallId;
        // Only /init is refused, so the registration that replaces the token can succeed while the
        // interceptor stays in place.
        Program.Proxy.Interceptor = Faults.ForPath("/init", Faults.Refuse((int)ErrorCodes.InvalidToken));
        TakeRequests("init");
        Reconnect();
        Wait(1);
        Assert.Equal("", Client.Token());

        // Together with the second above, this passes the first retry delay of 10 seconds. The
        // retry goes to /install_init because the token is now empty, but it keeps the install ID.
        Wait(11);
        Assert.Equal(["/init", "/install_init"], TakePaths());
        Assert.Equal(id, Client.InstallId);
        Assert.NotEqual("", Client.Token());
    }

    [Fact]
    public void A_token_rejected_while_the_game_is_running_is_renewed()
    {
        Wait(1);
        TakeRequests("init");

        // Refuses every request, not only the one below. The rejected request leads to a call of
        // /init, which is refused as well, and the retry after 10 seconds then registers the
        // install again.
        Program.Proxy.Interceptor = Faults.Refuse((int)ErrorCodes.InvalidToken);
        Client.Call<UnconsumedRequest, UnconsumedResponse>("/rewards/unconsumed", new());
        Wait(3);

        Program.Proxy.Interceptor = null;
        Wait(10);
        Assert.Equal(["/init", "/install_init"], TakePaths());
    }

    [Fact]
    public void Data_that_changes_during_an_init_call_is_sent_with_another()
    {
        Program.Proxy.Interceptor = static (request, _) =>
        {
            var isFirst = request.RequestUri!.AbsolutePath.EndsWith("/install_init", StringComparison.Ordinal);
            // Asks for another init call while the first is still under way. The second must wait
            // for the first: it goes to /init, which needs the token from that response. It does
            // not match the condition, so no third call follows.
            if (isFirst) Client.ForceReinit();
            // Null lets the request continue to the server.
            return Task.FromResult<HttpResponseMessage?>(null);
        };
        Wait(3);
        Assert.Equal(["/install_init", "/init"], TakePaths());
    }

    /// <summary>
    /// The limit lies between 60 and 130 seconds. A negative difference also triggers a call, since
    /// the clock then cannot tell how long the player was away.
    /// </summary>
    [Theory]
    [InlineData(60, false)]
    [InlineData(130, true)]
    [InlineData(-3600, true)]   // the clock has been set back
    public void The_init_call_is_repeated_when_the_player_returns_after_a_while(int seconds, bool isRepeated)
    {
        Wait(1);
        TakeRequests("init");
        var first = Client.InitCallTask;

        Host.SetState(focused: false, paused: true);
        // Shifts the wall clock while the game is paused, so the absence takes no running time.
        Time.WallOffset = TimeSpan.FromSeconds(seconds);
        Host.SetState(focused: true, paused: false);
        Wait(2);
        Assert.Equal(isRepeated ? ["/init"] : [], TakePaths());
        // A repeated call has a new task, so code that kept the old one still sees the earlier
        // result.
        Assert.Equal(isRepeated, Client.InitCallTask != first);
    }

    [Theory]
    [InlineData(null, "staging")]
    [InlineData(GameServerConfig.ServerEnvironment.Production, "production")]
    [InlineData(GameServerConfig.ServerEnvironment.Development, "development")]
    [InlineData((GameServerConfig.ServerEnvironment)5, null)]   // unknown
    public void The_server_environment_can_be_overridden_in_the_preferences(
        GameServerConfig.ServerEnvironment? environment, string? expectedApp)
    {
        // The preference must be in place before Connect(), which is when the environment is
        // chosen.
        Restart();
        if (environment is { } chosen) Prefs.SetInt(GameServerConfig.ServerEnvironmentPrefsKey, (int)chosen);
        TakeRequests("init");
        Connect(static config =>
        {
            // A different app ID for each environment lets the request reveal which one was used.
            config.productionEnvironment.AppId = "production";
            config.stagingEnvironment.AppId = "staging";
            config.developmentEnvironment.AppId = "development";
        });
        Wait(1);

        var request = TakeRequests("init").FirstOrDefault();
        // If no request was sent, FirstOrDefault() gives a value whose Body is null, so the app ID
        // is null too. That is expected for the unknown environment, which must log an invalid URL
        // instead.
        Assert.Equal(expectedApp, (string?)request.Body?["app_id"]);
        var isUrlInvalid = Logged.Exists(static line => line.Text.Contains("Failed to initialize. Invalid server url"));
        Assert.Equal(expectedApp is null, isUrlInvalid);
    }
}
