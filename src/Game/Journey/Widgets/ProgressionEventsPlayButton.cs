/*
 * Builds the play button and keeps its level number and glow up to date. RefreshPlayLevelButton
 * sets the number at once, then starts a coroutine that looks up the journey's map config a frame
 * later and passes it to Customize. Without an active journey, the number and colour stay as they
 * were.
 */
using System.Collections;
using System.Globalization;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>The play button with the number of the journey's next level and a glow in the journey's colour.</summary>
public sealed class ProgressionEventsPlayButton : Component
{
    public TextParameters? playLevelButtonText;
    public Image? glowBorderImage;
    public Image? glowVfxImage;
    public ParticleSystem? glowVfxParticleSystem;

    LazyInject<IJourneyManager> journeyManager = null!;
    LazyInject<IJourneyConfigManager> configs = null!;

    public static SceneObject Build()
    {
        var root = Box("PlayLevel").Add(out ProgressionEventsPlayButton view);

        var halo = Halo().Fill(-HaloReach).Get(out view.glowBorderImage);
        var button = MainButton("Play", size: Large)
            .Named("PlayNextLevel")
            .Term("Journey/PlayLevel")
            .Fill()
            .Get(out TextLabel text);
        // The parameters sit on the label's own object, and the refresh writes the level number
        // into them as NUM.
        view.playLevelButtonText = text.Object.Add<TextParameters>();
        return root.With(halo, button);
    }

    [Inject]
    void Construct(LazyInject<IJourneyManager> journeyManager, LazyInject<IJourneyConfigManager> configs)
    {
        this.journeyManager = journeyManager;
        this.configs = configs;
    }

    public void RefreshPlayLevelButton()
    {
        var journey = journeyManager.Value!;
        if (!journey.IsEventActive()) return;

        if (playLevelButtonText.Alive())
        {
            var level = journey.GetNextLevelNumber(clampLevels: true);
            playLevelButtonText["NUM"] = level.ToString(CultureInfo.InvariantCulture);
        }
        // ProgressionEventsPlayButtonView sets the visibility before it calls this method, so a
        // button that has just been shown passes this check. A hidden one gets its colour at a
        // later refresh.
        if (Object.ActiveInHierarchy) Run(ApplyJourneyColor());
    }

    /// <summary>
    /// Applies the journey's colour one frame later, so that loading the journey's bundle does not delay the screen.
    /// </summary>
    IEnumerator ApplyJourneyColor()
    {
        yield return null;

        // Read after the wait, since the journey may have changed by then. If no config is found,
        // the glow keeps its colour.
        var save = journeyManager.Value!.GetActiveEventSaveData();
        var look = configs.Value!.GetMainConfig(save?.AssetBundle);
        if (look?.mapConfig is { } mapConfig) Customize(mapConfig);
    }

    public void Customize(ProgressionEventMapConfig mapConfig)
    {
        var color = mapConfig.PlayButtonGlowColor;
        if (glowBorderImage.Alive()) glowBorderImage.Color = color;
        // Build assigns neither of these two, so a button made there only has its halo coloured.
        if (glowVfxImage.Alive() && glowVfxParticleSystem.Alive())
        {
            glowVfxParticleSystem.StartColor = color;
            glowVfxImage.Color = color;
        }
    }
}
