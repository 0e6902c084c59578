/*
 * Opens the settings on top of a running classic game with the optional entries turned on. `Full`
 * first waits until the game screen is current, then supplies the remote values, tells the haptic
 * manager that the server's call is complete and sets the two addresses. The settings screen is
 * pushed last, so all of this is in place when it opens.
 */
using Newtonsoft.Json.Linq;

namespace Zorvane.Gallery.Scenes;

static class SettingsScenes
{
    /// <summary>
    /// The settings during a game, with all optional entries that the server and the publisher can enable.
    /// </summary>
    [Demo("settings/full", Script = """
        wait 1; picture; size 540 720; wait 0.5; picture low; click Language; wait 0.6; picture languages
        """)]
    static async Task Full()
    {
        RunningGame.OpenClassic();
        while (RunningGame.CurrentScreen is not GameScreen) await Time.NextFrame();

        SDK.RemoteConfig.NewValuesFetched(new()
        {
            ["enable_minigames"] = true,
            ["haptic_feedback"] = new JObject { ["enabled"] = true },
        });
        ((IGameServerInitCallHandler)Scene.Container.Resolve<IHapticFeedbackManager>()).InitCallCompleted(new());

        SupportConfig.Instance.TermsAndConditionsUrl = "https://example.org/";
        SupportConfig.Instance.PrivacyPolicyUrl = "https://example.org/";

        ZorvaneNavigation.Instance!.Push<SettingsScreen>(animated: false);
    }
}
