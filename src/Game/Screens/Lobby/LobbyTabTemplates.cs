namespace Zorvane.Scripts.Screens;

/// <summary>
/// Registers the templates of tabs that have a variant for lobbies that open on the journey. The variant has a back
/// button instead of the settings button.
/// </summary>
static class LobbyTabTemplates
{
    /// <summary>The tabs with a variant. Each must be registered with <see cref="Register"/>.</summary>
    static readonly LobbyScreen[] tabs = [LobbyScreen.Classic, LobbyScreen.Daily, LobbyScreen.Missions];

    public static LobbyScreenTemplateProvider CreateProvider() =>
        new() { lobbyScreenTemplates = [.. tabs.Select(DescribeVariant)] };

    static LobbyScreenTemplateProvider.LobbyScreenType DescribeVariant(LobbyScreen tab) =>
        new(tab, [new(NewNavigation: true, GetVariantName(tab))]);

    /// <param name="build">Creates the template, with a back button if the argument is true.</param>
    public static void Register<TScreen>(LobbyScreen tab, Func<bool, SceneObject> build)
        where TScreen : BaseLobbyScreen<EmptyLobbyScreenIntent>
    {
        // The template that is registered first is the default.
        Templates.Register<TScreen>(typeof(TScreen).Name, () => build(false));
        Templates.Register<TScreen>(GetVariantName(tab), () => build(true));
    }

    static string GetVariantName(LobbyScreen tab) => $"{tab}OfJourney";
}
