using System.Text;
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

/// <summary>Base class for tests of popups. The tests can override the game server's settings.</summary>
public abstract class PopupTest : GameTest
{
    readonly JObject settings = [];

    protected PopupTest() => Program.WebHandlerOverride = new SettingsOverride(Program.Proxy, this);

    /// <summary>Whether data protection rules apply to the player.</summary>
    protected bool AppliesForGDPR { set => Program.BuiltInServer.AsksForConsent = value; }

    protected static UIScreenWithoutIntent CurrentScreen => RunningGame.CurrentScreen;
    protected static ZorvaneNavigation Navigation => ZorvaneNavigation.Instance!;

    protected static void ForceStore(StoreConfig.BuildVariant store)
    {
        StoreConfig.Instance.buildVariantAndroid = store;
        StoreConfig.Instance.googlePlayStoreUrl = "https://store.test/zorvane";
    }

    /// <summary>Adds links to the list instead of opening them in the browser.</summary>
    protected static void RecordWebLinks(List<string> opened) => WebLinks.OverrideHandler = link =>
    {
        opened.Add(link.AbsoluteUri);
        return true;
    };

    /// <summary>Overrides a server setting from the next init call on.</summary>
    protected void Set(string key, string json) => settings[key] = JToken.Parse(json);

    /// <summary>Starts the game and gives the lobby time to show its popups.</summary>
    protected void SeeLobby(Action<Container>? configure = null)
    {
        Program.Start(configure);
        Host.Run(1.5);
    }

    protected void OpenClassic()
    {
        RunningGame.OpenClassic();
        Host.Run(2);
    }

    protected IReadOnlyList<string?> ReportedValues(string eventName) =>
        [.. from logged in Events where logged.Name == eventName select logged.Event.ArgumentValue];

    sealed class SettingsOverride(HttpMessageHandler server, PopupTest test) : DelegatingHandler(server)
    {
        protected override async Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request, CancellationToken cancel)
        {
            var response = await base.SendAsync(request, cancel);
            if (!request.RequestUri!.AbsolutePath.EndsWith("init", StringComparison.Ordinal)) return response;

            var answer = JObject.Parse(await response.Content.ReadAsStringAsync(cancel));
            if (answer["settings"] is not JObject served) return response;

            served.Merge(test.settings, new() { MergeArrayHandling = MergeArrayHandling.Replace });
            response.Content = new StringContent(answer.ToString(), Encoding.UTF8, "application/json");
            return response;
        }
    }
}
