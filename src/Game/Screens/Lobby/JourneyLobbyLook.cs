using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Gives tabs their look where the lobby begins with the journey: the way back there lies in place of the settings.</summary>
static class JourneyLobbyLook
{
    public static LobbyScreenTemplateProvider CreateProvider() => new()
    {
        lobbyScreenTemplates =
        [
            .. from tab in (LobbyScreen[])[LobbyScreen.Classic, LobbyScreen.Daily, LobbyScreen.Missions]
               select new LobbyScreenTemplateProvider.LobbyScreenType(tab, [new(NewNavigation: true, NameOf(tab))]),
        ],
    };

    /// <summary>To be called after the tab's own template is registered, which stands for it everywhere else.</summary>
    public static void Register<TScreen>(LobbyScreen tab, Func<SceneObject> build)
        where TScreen : BaseLobbyScreen<EmptyLobbyScreenIntent> =>
        Templates.Register<TScreen>(NameOf(tab), () => LeadBack(build()));

    static SceneObject LeadBack(SceneObject page)
    {
        var settings = page.FindChildRecursively(nameof(Icons.Menu))!;
        settings.Parent!.With(RoundButton(Icons.Back).Pin(Align.TopLeft, Edge, 60)
            .OnClick(page.Get<BaseLobbyScreen<EmptyLobbyScreenIntent>>()!, static s => s.OnBackButton()));
        settings.SetActive(false);
        return page;
    }

    static string NameOf(LobbyScreen tab) => $"{tab}OfJourney";
}
