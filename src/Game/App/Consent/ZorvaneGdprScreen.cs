using Corvantis.Popups;

namespace Zorvane.Scripts.Managers;

/// <summary>Asks for the consent on the game's own stack of screens.</summary>
public sealed class ZorvaneGdprScreen(INavigation navigation) : GDPRPopup
{
    public override Task Show(string source) => navigation.Push<GDPRScreen>(animated: true).CloseTask;
}
