namespace Zorvane.Scripts.Configs;

/// <summary>Which look a tab of the lobby has in the old and in the new navigation.</summary>
public sealed class LobbyScreenTemplateProvider : Asset
{
    public const string ResourceName = "LobbyScreenTemplates";

    /// <param name="Template">The name of a template, which is built when it is needed.</param>
    public sealed record LobbyScreenVariant(bool NewNavigation, string Template)
    {
        public SceneObject? ScreenTemplate => Templates.Find(Template);
    }

    public sealed record LobbyScreenType(LobbyScreen Type, IReadOnlyList<LobbyScreenVariant> ScreenVariants);

    public List<LobbyScreenType> lobbyScreenTemplates = [];

    /// <summary>Null for a tab that keeps its own look.</summary>
    public SceneObject? GetScreenTemplate(LobbyScreen lobbyScreen, bool newNavigation) => lobbyScreenTemplates
        .Where(entry => entry.Type == lobbyScreen).SelectMany(static entry => entry.ScreenVariants)
        .FirstOrDefault(variant => variant.NewNavigation == newNavigation)?.ScreenTemplate;
}
