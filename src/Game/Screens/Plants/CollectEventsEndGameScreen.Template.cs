using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class CollectEventsEndGameScreen
{
    const float NeededHeight = 1760;
    const float PlantHeight = 1000;
    const float PlantY = -430;
    const float BarY = PlantY - 160;
    const float TileSide = 100;
    /// <summary>
    /// The time at which the plant's growth is celebrated, and the interval between the bursts of particles, in
    /// seconds.
    /// </summary>
    const float CelebrationStart = 3;
    const float BurstInterval = 0.35f;

    public static SceneObject Build()
    {
        var plant = Box("Plant").Size(PlantHeight * 0.85f, PlantHeight);
        plant.Rectangle.Pivot = new(0.5f, 0);
        plant.Rectangle.AnchoredPosition = new(0, PlantY);
        var page = Page("CollectEventsEndGameScreen").Add(out CollectEventsEndGameScreen screen).With(
            Box("Content").Fill().ScaledDownBelow(NeededHeight).With(
                Title("Your plant is growing!", Large).Term("Plants/Growing").Pin(Align.Center, 0, 760).Get(out screen.title),
                plant.Get(out screen.plantHolder),
                Art(Tiles.Plain, "Tile").Size(TileSide, TileSide).Pin(Align.Center, -340, BarY - 14).Add(out ClipPlayer _)
                    .With(Art(Tiles.CollectionEventItems[0], "Icon").Fill(11).Get(out screen.icon)),
                ProgressBarWithDividers.Build(560).Pin(Align.Center, 20, BarY).Get(out screen.progressBar),
                Box("Soil").Size(0, 0).Pin(Align.Center, 0, PlantY + 330).Get(out Rectangle soil),
                Sparks(ParticlesToEmit).Named("Finds").Pin(Align.Center, 300, BarY).Add(out screen.collectionEventsParticles)
                    .Get(out screen.collectionEventsParticles.particleSystem).Add(out ParticleAttractor attractor),
                Sparks(200).Named("Joy").Pin(Align.Center, 0, PlantY + 550).Get(out screen.finalParticles)),
            Box("Skip").Fill().Add(out Image area).Add(out Button skip).Hidden().Get(out screen.tapToSkip)
                .With(Text("Tap to continue").Term("Plants/Skip").Tinted(QuietInk).Pin(Align.Bottom, 0, 120)));
        area.Color = Color.Clear;
        skip.Clicked.Wire(screen, static s => s.OnClickSkipButton());
        screen.tapToSkipContainerState = new() { { Bool.False }, { Bool.True, screen.tapToSkip } };
        var tileParticles = screen.collectionEventsParticles.particleSystem;
        tileParticles.Bursts = [];
        tileParticles.Spin = 0;
        tileParticles.Randomness = 0.3f;
        tileParticles.StartSize = 80;
        tileParticles.StartSpeed = 420;
        tileParticles.StartLifetime = 1;
        tileParticles.SizeOverLife = null;
        tileParticles.AlphaOverLife = null;
        attractor.Emitter = tileParticles;
        attractor.Target = soil;
        attractor.MaxSpeed = 14;
        attractor.Arrived.Wire(screen, static _ => Sounds.PlayRewardLanding());
        var celebration = screen.finalParticles;
        celebration.Duration = CloseTimeout;
        celebration.PlayOnEnable = true;
        celebration.Bursts = [new() { At = CelebrationStart, Count = 30, Interval = BurstInterval }];
        celebration.StartSpeed = 760;
        celebration.StartSize = 60;
        celebration.StartLifetime = 0.9f;
        return page;
    }
}
