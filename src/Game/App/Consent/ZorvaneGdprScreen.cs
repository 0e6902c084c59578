using Corvantis.Popups;

namespace Zorvane.Scripts.Managers;

/// <summary>Shows the GDPR consent screen on the game's own screen stack.</summary>
public sealed class ZorvaneGdprScreen(INavigation navigation) : GDPRPopup
{
    public override Task Show(string source) => navigation.Push<GDPRScreen>(animated: true).CloseTask;
}
