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
        for (var run = 0; run < 2; run++)
        {
            Program.Start();
            using var request = new WebRequest("GET", "https://game.invalid/");
            request.Send();
            Host.Frames(2);

            Assert.Equal("asked for https://game.invalid/", request.Text);
            Restart();
        }
    }
}
