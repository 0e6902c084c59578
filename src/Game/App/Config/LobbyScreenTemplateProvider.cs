namespace Zorvane.Scripts.Configs;

/// <summary>
/// Maps lobby tabs to the templates that replace their default ones, for example in lobbies that open on the journey
/// (the "new navigation").
/// </summary>
public sealed class LobbyScreenTemplateProvider : Asset
{
    public const string ResourceName = "LobbyScreenTemplates";

    /// <param name="Template">The name of a registered template, which is built on first use.</param>
    public sealed record LobbyScreenVariant(bool NewNavigation, string Template)
    {
        public SceneObject? ScreenTemplate => Templates.Find(Template);
    }

    public sealed record LobbyScreenType(LobbyScreen Type, IReadOnlyList<LobbyScreenVariant> ScreenVariants);

    public List<LobbyScreenType> lobbyScreenTemplates = [];

    /// <summary>Returns the template for a lobby tab, or null if the tab's default template should be used.</summary>
    public SceneObject? GetScreenTemplate(LobbyScreen lobbyScreen, bool newNavigation) => lobbyScreenTemplates
        .Where(entry => entry.Type == lobbyScreen)
        .SelectMany(static entry => entry.ScreenVariants)
        .FirstOrDefault(variant => variant.NewNavigation == newNavigation)
        ?.ScreenTemplate;
}
