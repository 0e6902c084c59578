using Corvantis.Popups;

namespace Zorvane.Scripts.Installers;

/// <summary>What the SDK's services show to the player, and how they are set up.</summary>
public sealed class ServicesInstaller : AreaInstaller
{
    public override void RegisterResources()
    {
        LoadTexts("Services");
        // The popups of an app start ask at a moment that suits the player.
        Resources.Register("OneSignalConfig", static () => new PushServiceConfig { askPermissionOnStart = false });
        Templates.Register<GDPRScreen>("GDPRScreen", GDPRScreen.Build);
        DebugNavigationOpenScreen.BindScreen<GDPRScreen>(animated: true);
        Templates.Register<SupportPanel>("Zendesk", SupportPanel.Build);
        DebugNavigationOpenScreen.BindScreen(static () => ShowHelpDesk(HelpDeskManager.OpenHelpCenter));
        DebugNavigationOpenScreen.BindScreen(static () => ShowHelpDesk(HelpDeskManager.OpenSupport));
    }

    static Task<SupportPanel> ShowHelpDesk(Action open)
    {
        open();
        return Task.FromResult((SupportPanel)ZorvaneNavigation.Instance!.Stack[^1]);
    }
}
