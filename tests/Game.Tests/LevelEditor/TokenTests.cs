/*
 * Follows the designer's token from the authentication page through the storages, one for each
 * server environment, to the requests sent to the server. A test starts the editor without a token
 * and begins a request, which stays pending while the page is open. It then fills in or leaves the
 * page, and Finish waits for the result. Restart followed by Start shows what outlives a launch.
 */
using Zorvane.Scripts.LevelEditor;
using static Corvantis.GameServer.GameServerConfig;

namespace Zorvane.Game.Tests;

/// <summary>How designers authenticate with the server.</summary>
public sealed class TokenTests : LevelStorageTest
{
    const string Page = "Authentication";

    ITokenProvider Tokens => Editor.Resolve<ITokenProvider>();

    /// <summary>
    /// Single makes the test fail if an environment has no storage or more than one.
    /// </summary>
    ITokenStorage Storage(ServerEnvironment environment) =>
        Editor.Resolve<IReadOnlyList<ITokenStorage>>().Single(storage => storage.Environment == environment);

    [Fact]
    public void The_token_is_requested_once_and_kept_for_later_launches()
    {
        Start();
        var first = Tokens.GetToken();
        // Both requests are pending before anything is typed, so a single submission has to
        // complete the two of them.
        var second = Tokens.GetToken();
        Type(Page, "Token", "secret");
        Assert.Equal("secret", Finish(first));
        Assert.Equal("secret", Finish(second));
        // A second page opened for the second request would still be showing here.
        Assert.IsNotType<DebugScreen>(RunningGame.CurrentScreen);

        Restart();
        Start();
        Assert.Equal("secret", Finish(Tokens.GetToken()));
    }

    [Fact]
    public void The_token_is_neither_logged_nor_saved_in_other_files()
    {
        Start();
        var asking = Tokens.GetToken();
        Type(Page, "Token", "secret");
        Finish(asking);
        Restart();
        Start();
        Finish(Tokens.GetToken());
        Assert.DoesNotContain(Logged, static line => line.Text.Contains("secret"));

        // Writes that are still queued have to reach the disk first, or the search below would
        // miss them.
        DiskQueue.Finish();
        foreach (var file in Directory.EnumerateFiles(Folders.Root, "*", SearchOption.AllDirectories))
        {
            // The token has to outlast a restart, so the file that holds the credentials is exempt
            // from the search.
            if (Path.GetFileName(file) is "lock" or "credentials") continue;
            Assert.DoesNotContain("secret", File.ReadAllText(file));
        }
    }

    [Fact]
    public void The_token_is_requested_again_if_the_entered_one_is_blank()
    {
        Start();
        // The second round is the actual test: if the blank token had been kept, no page would
        // open and Type would wait in vain.
        for (var i = 0; i < 2; i++)
        {
            var asking = Tokens.GetToken();
            Type(Page, "Token", "   ");
            Assert.Equal("   ", Finish(asking));
        }
    }

    [Fact]
    public void The_token_is_requested_again_if_the_page_was_left()
    {
        Start();
        for (var i = 0; i < 2; i++)
        {
            var asking = Tokens.GetToken();
            WaitForPage(Page);
            GoBack();
            // Leaving the page completes the request with null instead of leaving it pending, and
            // the next round has to show the page again.
            Assert.Null(Finish(asking));
        }
    }

    [Fact]
    public void Switching_the_environment_selects_the_other_server_and_its_token()
    {
        Start();
        Storage(ServerEnvironment.Production).Set("production");
        Storage(ServerEnvironment.Staging).Set("staging");

        var editing = Editor.Resolve<IAuthTokenEditor>().OpenTokenEditor();
        WaitForPage(Page);
        Assert.Equal("production", RowOf("Token").TextValue);
        // The page starts with production, so switching the toggle off selects staging and must
        // replace the token shown in the field.
        RowOf("Production environment").ToggleSetter!(false);
        Assert.Equal("staging", RowOf("Token").TextValue);

        Type(Page, "Token", "fresh");
        Finish(editing);
        Assert.Equal("production", Storage(ServerEnvironment.Production).Get());
        Assert.Equal("fresh", Storage(ServerEnvironment.Staging).Get());
        Assert.Equal(ServerEnvironment.Staging, Editor.Resolve<GameServerConfig>().Environment);
    }

    [Fact]
    public void A_token_rejected_by_the_server_is_deleted_and_requested_again()
    {
        Start();
        Storage(ServerEnvironment.Production).Set("old");
        Storage(ServerEnvironment.Staging).Set("staging");

        Assert.Throws<UnknownTokenException>(() => Finish(Editor.Resolve<IBankAPI>().GetBanks(new())));
        // Just the token that was sent is deleted. The one for staging was not involved and has to
        // survive.
        Assert.False(Storage(ServerEnvironment.Production).IsSet());
        Assert.True(Storage(ServerEnvironment.Staging).IsSet());

        // With the rejected token gone, the same call now opens the page and continues with what
        // is entered there.
        var banks = Editor.Resolve<IBankAPI>().GetBanks(new());
        Type(Page, "Token", Program.BuiltInServer.DesignerToken.Text);
        Assert.NotEmpty(Finish(banks).Banks);
    }

    /// <summary>The files with the figure sets may be hosted anywhere.</summary>
    [Fact]
    public void Other_servers_never_receive_the_token()
    {
        Start();
        Storage(ServerEnvironment.Production).Set("secret");

        // Starts as true so that the test also fails if the request never reaches the interceptor.
        var isTokenSent = true;
        Program.Proxy.Interceptor = (request, _) =>
        {
            isTokenSent = request.Headers.Contains("Authorization");
            return Task.FromResult<HttpResponseMessage?>(new());
        };
        var client = Editor.Resolve<IHttpClient>();
        Finish(client.SendAsyncDirect("http://files.invalid/figure_sets", "GET", data: null));
        Assert.False(isTokenSent);
    }
}
