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
        root.With(
            BuildPreview(root.Add<PowerUpPreviewPanel>()),
            Row(
                Button(PowerUpType.SingleTile),
                Button(PowerUpType.Arrow),
                Button(PowerUpType.Cannon))
                .AsRow(ButtonSpacing).Named("Bar").Pin(Align.Center).Add(out view.containerGroup).Hidden().Get(out view.containerRoot));
        return root;

        SceneObject Button(PowerUpType type)
        {
            var button = PowerUpButtonStates.Build(PowerUpPicture.Build(type, 88)).Named($"{type}").Hidden();
            view.powerUpButtonsContainer.buttons.Add(type, button.Get<PowerUpButtonStates>()!);
            return button;
        }
    }

    /// <summary>
    /// Builds the preview, which fills the area behind the board and the bar, and closes when the player taps it.
    /// </summary>
    static SceneObject BuildPreview(PowerUpPreviewPanel panel)
    {
        var preview = Box("Preview").Fill().Add(out CanvasGroup _).Add(out ClipPlayer player).Add(out Image pressArea)
            .Add(out CorvantisButton close).Hidden().Get(out panel.previewPanelRoot);
        player.Clips = [explain];
        player.PlayOnEnable = true;
        pressArea.Color = Color.Clear;
        pressArea.RepeatsInMargins = true;
        close.Clicked.Wire(panel, static p => p.ClosePreview());
        foreach (var type in Enum.GetValues<PowerUpType>())
        {
            var words = Column(
                Title("", Medium).Term($"PowerUps/{type}/Title").Aligned(Align.Center),
                Paragraph("").Term($"PowerUps/{type}/Explanation").Width(940)).AsColumn(spacing: 12).Pin(Align.Center, 0, -560);
            preview.With(words.Hidden());
            panel.powerUpTypes.Add(type, words);
        }
        return preview;
    }
}
