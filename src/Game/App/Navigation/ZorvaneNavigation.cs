using Corvantis.UI;
using Zorvane.Engine;

namespace Zorvane.Scripts.Screens;

/// <summary>The game's one stack of screens.</summary>
public class ZorvaneNavigation : NavigationScreen, IZorvaneNavigation
{
    static ZorvaneNavigation? instance;

    static ZorvaneNavigation() => Statics.OnReset(static () => instance = null);

    public static ZorvaneNavigation? Instance => instance.Alive() ? instance : instance = Scene.Find<ZorvaneNavigation>();

    [Inject]
    void Construct(IUIScreenFactory screenFactory) => ScreenFactory = screenFactory;

    public void PushLobby(bool fade, LobbyScreen? screenType, bool animated, string source, bool skipPopups) => Push<HomeScreen>(animated);
}
