using Corvantis.Popups;

namespace Zorvane.Scripts.Installers;

/// <summary>Registers the consent screen, the help desk, and the configuration of push notifications.</summary>
public sealed class ServicesInstaller : AreaInstaller
{
    public override void RegisterResources()
    {
        LoadTexts("Services");

        // The game itself decides when to ask for permission to send notifications.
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
