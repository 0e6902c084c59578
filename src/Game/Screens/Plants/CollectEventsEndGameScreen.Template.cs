/*
 * Builds the object tree of the end-of-game plant screen and hands its parts to the screen's
 * fields, which the other half of the class animates. Positions are measured from the center of
 * the page and derive from PlantY, so moving the plant also moves the bar, the soil and the
 * particles. Both particle systems are only configured here: EmitProgressParticles releases the
 * finds and sets how many celebration bursts there are.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class CollectEventsEndGameScreen
{
    /// <summary>
    /// On a page lower than this, the content is scaled down so that the title and the bar still
    /// fit.
    /// </summary>
    const float NeededHeight = 1760;
    const float PlantHeight = 1000;
    const float PlantY = -430;
    /// <summary>
    /// Works out to -590, which is 160 below the foot of the plant.
    /// </summary>
    const float BarY = PlantY - 160;
    const float TileSide = 100;
    /// <summary>The time at which the plant's growth is celebrated, in seconds.</summary>
    const float CelebrationStart = 3;
    /// <summary>The interval between the bursts of particles, in seconds.</summary>
    const float BurstInterval = 0.35f;

    public static SceneObject Build()
    {
        var page = Page("CollectEventsEndGameScreen").Add(out CollectEventsEndGameScreen screen);
        var title = Title("Your plant is growing!", Large).Term("Plants/Growing").Pin(Align.Center, 0, 760)
            .Get(out screen.title);

        // With the pivot at the bottom, the plant stands on PlantY and grows upwards: it reaches
        // from -430 to 570, below the title at 760.
        var plant = Box("Plant").Size(PlantHeight * 0.85f, PlantHeight).Get(out screen.plantHolder);
        plant.Rectangle.Pivot = new(0.5f, 0);
        plant.Rectangle.AnchoredPosition = new(0, PlantY);

        // The first item's picture is a default. ShowTile replaces it with that of the collected
        // tile, and it stays if no tile set is found.
        var icon = Art(Tiles.CollectionEventItems[0], "Icon").Fill(11).Get(out screen.icon);
        var tile = Art(Tiles.Plain, "Tile").Size(TileSide, TileSide).Pin(Align.Center, -340, BarY - 14)
            .Add(out ClipPlayer _).With(icon);
        var bar = ProgressBarWithDividers.Build(560).Pin(Align.Center, 20, BarY).Get(out screen.progressBar);

        // An invisible point at height -100, within the lower part of the plant, that only serves
        // as the target of the flying particles.
        var soil = Box("Soil").Size(0, 0).Pin(Align.Center, 0, PlantY + 330);
        var finds = BuildFinds(screen, soil.Rectangle).Pin(Align.Center, 300, BarY);
        var celebration = BuildCelebration(screen).Pin(Align.Center, 0, PlantY + 550);

        var content = Box("Content").Fill().ScaledDownBelow(NeededHeight)
            .With(title, plant, tile, bar, soil, finds, celebration);
        // The skip button is a sibling of the content, not a child, so it covers the whole page
        // even when the content is scaled down.
        return page.With(content, BuildSkipButton(screen));
    }

    /// <summary>Creates the particles for the collected tiles, which fly from the progress bar to the soil.</summary>
    static SceneObject BuildFinds(CollectEventsEndGameScreen screen, Rectangle soil)
    {
        var finds = Sparks(ParticlesToEmit).Named("Finds").Add(out screen.collectionEventsParticles)
            .Get(out ParticleSystem particles).Add(out ParticleAttractor attractor);
        screen.collectionEventsParticles.particleSystem = particles;
        // Without bursts of its own the system emits nothing until the progress bar's animation
        // has completed and the screen calls Emit.
        particles.Bursts = [];
        particles.Spin = 0;
        particles.Randomness = 0.3f;
        particles.StartSize = 80;
        particles.StartSpeed = 420;
        particles.StartLifetime = 1;
        particles.SizeOverLife = null;
        particles.AlphaOverLife = null;

        attractor.Emitter = particles;
        attractor.Target = soil;
        attractor.MaxSpeed = 14;
        // Plays the landing sound as particles reach the soil, so the sound follows their flight
        // and not the moment of emission.
        attractor.Arrived.Wire(screen, static _ => Sounds.PlayRewardLanding());
        return finds;
    }

    /// <summary>
    /// Creates the celebration, which runs on its own clock from the moment it is enabled and lasts
    /// as long as the screen stays open by itself.
    /// </summary>
    static SceneObject BuildCelebration(CollectEventsEndGameScreen screen)
    {
        var celebration = Sparks(200).Named("Joy").Get(out screen.finalParticles);
        var particles = screen.finalParticles;
        particles.Duration = CloseTimeout;
        particles.PlayOnEnable = true;
        // EmitProgressParticles accesses this entry by index 0 to set its cycles, so it must
        // remain first. With three completed steps the bursts come at 3, 3.35 and 3.7 seconds.
        particles.Bursts = [new() { At = CelebrationStart, Count = 30, Interval = BurstInterval }];
        particles.StartSpeed = 760;
        particles.StartSize = 60;
        particles.StartLifetime = 0.9f;
        return celebration;
    }

    /// <summary>Creates a button that covers the whole screen.</summary>
    static SceneObject BuildSkipButton(CollectEventsEndGameScreen screen)
    {
        var button = Box("Skip").Fill().Add(out Image area).Add(out Button _).Hidden().Get(out screen.tapToSkip)
            .OnClick(screen, static s => s.OnClickSkipButton());
        // The image is there to give the button an area to press, and is transparent so that the
        // animation shows through.
        area.Color = Color.Clear;
        // The button stays hidden until OnScreenLoaded sets this state. The Android back button
        // depends on it too, as it skips only while the button is active.
        screen.tapToSkipContainerState = new() { { Bool.False }, { Bool.True, button } };

        var hint = Text("Tap to continue").Term("Plants/Skip").Tinted(QuietInk).Pin(Align.Bottom, 0, 120);
        return button.With(hint);
    }
}
