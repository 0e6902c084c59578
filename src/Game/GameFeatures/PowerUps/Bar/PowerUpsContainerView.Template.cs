/*
 * Builds the object tree of the power-up bar and of the preview that explains a power-up. Build
 * creates the view, its button container and the preview panel on one root, then fills the fields
 * they use later: the buttons by type, the bar's root and group, and the panel's root and texts.
 * The bar, its buttons and the preview all start hidden, so it is the components' show methods
 * that reveal them.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

public sealed partial class PowerUpsContainerView
{
    const float ButtonSpacing = 84;

    /// <summary>Fades the text in once the figures it replaces have almost faded out.</summary>
    static readonly Clip explain = new Clip("Explain", 0.25f).Alpha("", new(0, 0), new(0.12f, 0), new(0.25f, 1));

    /// <summary>Builds the bar and the preview.</summary>
    public static SceneObject Build()
    {
        var root = Box("PowerUps").Fill().Add(out PowerUpsContainerView view).Add(out view.powerUpButtonsContainer);
        root.Add(out PowerUpPreviewPanel panel);

        var singleTile = Button(PowerUpType.SingleTile);
        var arrow = Button(PowerUpType.Arrow);
        var cannon = Button(PowerUpType.Cannon);
        var bar = Row(singleTile, arrow, cannon).AsRow(ButtonSpacing).Named("Bar").Pin(Align.Center).Hidden();
        bar.Add(out view.containerGroup).Get(out view.containerRoot);

        return root.With(BuildPreview(panel), bar);

        SceneObject Button(PowerUpType type)
        {
            var picture = PowerUpPicture.Build(type, size: 88);
            // Hidden separately from the bar, because opening the bar activates only the types
            // that were set as available.
            var button = PowerUpButtonStates.Build(picture).Named($"{type}").Hidden();
            view.powerUpButtonsContainer.buttons.Add(type, button.Get<PowerUpButtonStates>()!);
            return button;
        }
    }

    /// <summary>
    /// Builds the preview, which fills the area behind the board and the bar, and closes when the player taps it.
    /// </summary>
    static SceneObject BuildPreview(PowerUpPreviewPanel panel)
    {
        var preview = Box("Preview").Fill().Hidden().Get(out panel.previewPanelRoot);
        preview.Add(out CanvasGroup _).Add(out ClipPlayer player);
        // Alpha stays 0 until 0.12 s, when the panel's 0.18 s fade of the bank is two thirds over,
        // and reaches 1 at 0.25 s.
        player.PlayOnEnable = explain;

        preview.Add(out Image pressArea).Add(out CorvantisButton close);
        pressArea.Color = Color.Clear;
        pressArea.RepeatsInMargins = true;
        close.Clicked.Wire(panel, static p => p.ClosePreview());

        // A type added to the enum gets its texts here, but a button only if Build lists it;
        // without one, GetButton throws.
        foreach (var type in Enum.GetValues<PowerUpType>())
        {
            var title = Title("", Medium).Term($"PowerUps/{type}/Title").Aligned(Align.Center);
            var explanation = Paragraph("").Term($"PowerUps/{type}/Explanation").Width(940);
            var words = Column(title, explanation).AsColumn(spacing: 12).Pin(Align.Center, 0, -560).Hidden();
            preview.With(words);
            panel.powerUpTypes.Add(type, words);
        }
        return preview;
    }
}
