using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public abstract partial class BaseLobbyScreen<TIntent>
{
    /// <summary>
    /// Adds the content of a tab and the parts that all tabs have: a settings or back button, the coins and the tab
    /// bar.
    /// </summary>
    /// <param name="otherButtons">Shown between the settings button and the coins.</param>
    protected void AddTabContent(
        SceneObject content, bool hasBackButton = false, params ReadOnlySpan<SceneObject> otherButtons)
    {
        var cornerButton = hasBackButton
            ? RoundButton(Icons.Back).OnClick(this, static s => s.OnBackButton())
            : RoundButton(Icons.Menu).With(SettingsTooltip.Build()).OnClick(this, static s => s.OpenSettings());
        cornerButton.Pin(Align.TopLeft, Edge, 60);
        var coins = CoinsCurrencyDisplayer.Build(CoinsCurrencyDisplayer.DisplayPlace.Lobby)
            .Pin(Align.TopRight, Edge, 66);

        Object.With(content, cornerButton).With(otherButtons).With(coins);
        ProgressionEventNavigation.Build(LobbyType).SetParent(Object);
    }
}
