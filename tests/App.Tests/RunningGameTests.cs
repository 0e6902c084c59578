/*
 * Checks that a replacement for the web handler, set once before the first start, still answers
 * after a restart. Server replies with the requested address, so Ask can compare texts without a
 * network.
 */
namespace Zorvane.Game.Tests;

public sealed class RunningGameTests : GameTest
{
    sealed class Server : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel) =>
            Task.FromResult(new HttpResponseMessage { Content = new StringContent($"asked for {request.RequestUri}") });
    }

    [Fact]
    public void A_custom_server_keeps_handling_requests_after_a_restart()
    {
        Program.WebHandlerOverride = new Server();

        Program.Start();
        Assert.Equal("asked for https://game.invalid/", Ask("https://game.invalid/"));

        Restart();
        Program.Start();
        Assert.Equal("asked for https://game.invalid/", Ask("https://game.invalid/"));
    }

    string Ask(string url)
    {
        using var request = new WebRequest("GET", url);
        request.Send();
        // The answer is read only after two frames, since Send doesn't return it.
        Host.Frames(2);
        return request.Text;
    }
}
