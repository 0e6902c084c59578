/*
 * Lets popup tests choose the settings that the game receives from its server. The constructor
 * puts Edited in front of Program.Gate, and Edited merges what Set has collected into each answer
 * to an "init" request. Settings therefore have to be set before the start that should see them,
 * usually before SeeLobby. The other helpers start the game, open screens and read what is shown
 * or logged.
 */
using System.Text;
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

/// <summary>A test of popups that come by the settings of the game server.</summary>
public abstract class PopupTest : GameTest
{
    readonly JObject settings = [];

    protected PopupTest() => Program.Server = new Edited(Program.Gate, this);

    /// <summary>The rules on personal data apply to the player.</summary>
    protected bool AppliesForGDPR { set => Program.Box.AsksForConsent = value; }

    protected static UIScreenWithoutIntent Shown => RunningGame.Shown;

    protected static void ForceStore(StoreConfig.BuildVariant store)
    {
        StoreConfig.Instance.buildVariantAndroid = store;
        // UpdateTests expects exactly this address when the page of the game is opened.
        StoreConfig.Instance.googlePlayStoreUrl = "https://store.test/zorvane";
    }

    /// <summary>Replaces a setting from the next start on.</summary>
    protected void Set(string key, string json) => settings[key] = JToken.Parse(json);

    /// <summary>Starts the game and lets the lobby bring its popups.</summary>
    protected void SeeLobby(Action<Container>? more = null)
    {
        Program.Start(more);
        Host.Run(1.5);
    }

    protected void OpenClassic()
    {
        RunningGame.OpenClassic();
        Host.Run(2);
    }

    protected IReadOnlyList<string?> Told(string eventName) =>
        [.. from told in Events where told.Name == eventName select told.Event.ArgumentValue];

    sealed class Edited(HttpMessageHandler server, PopupTest test) : DelegatingHandler(server)
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
        {
            var response = await base.SendAsync(request, cancel);
            // Other requests, and answers without a settings object, pass through with their
            // content as served.
            if (!request.RequestUri!.AbsolutePath.EndsWith("init", StringComparison.Ordinal)) return response;
            var answer = JObject.Parse(await response.Content.ReadAsStringAsync(cancel));
            if (answer["settings"] is not JObject served) return response;
            // By default Merge appends arrays: a served [1] and a set [2] would give [1, 2].
            // Replace gives [2], so a test's list stands alone.
            served.Merge(test.settings, new() { MergeArrayHandling = MergeArrayHandling.Replace });
            response.Content = new StringContent(answer.ToString(), Encoding.UTF8, "application/json");
            return response;
        }
    }
}
