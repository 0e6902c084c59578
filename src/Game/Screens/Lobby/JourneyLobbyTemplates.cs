using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// Provides the tab variants for lobbies that open on the journey. These have a back button instead of the settings
/// button.
/// </summary>
static class JourneyLobbyTemplates
{
    static readonly LobbyScreen[] tabs = [LobbyScreen.Classic, LobbyScreen.Daily, LobbyScreen.Missions];

    public static LobbyScreenTemplateProvider CreateProvider() =>
        new() { lobbyScreenTemplates = [.. tabs.Select(DescribeVariant)] };

    static LobbyScreenTemplateProvider.LobbyScreenType DescribeVariant(LobbyScreen tab) =>
        new(tab, [new(NewNavigation: true, GetTemplateName(tab))]);

    /// <summary>
    /// Registers a tab's variant. Must be called after the tab's regular template is registered, because the first
    /// template of a screen is its default.
    /// </summary>
    public static void Register<TScreen>(LobbyScreen tab, Func<SceneObject> build)
        where TScreen : BaseLobbyScreen<EmptyLobbyScreenIntent> =>
        Templates.Register<TScreen>(GetTemplateName(tab), () => ReplaceSettingsWithBackButton(build()));

    static SceneObject ReplaceSettingsWithBackButton(SceneObject page)
    {
        var screen = page.Get<BaseLobbyScreen<EmptyLobbyScreenIntent>>()!;
        var backButton = RoundButton(Icons.Back).Pin(Align.TopLeft, Edge, 60)
            .OnClick(screen, static s => s.OnBackButton());

        var settingsButton = page.FindChildRecursively(nameof(Icons.Menu))!;
        settingsButton.Parent!.With(backButton);
        settingsButton.SetActive(false);
        return page;
    }

    static string GetTemplateName(LobbyScreen tab) => $"{tab}OfJourney";
}
