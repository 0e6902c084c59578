using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <param name="Objective">What the player has to collect.</param>
public sealed record CollectEventsTutorialScreenIntent(string SourceScreen = "", Objective? Objective = null);

/// <summary>Explains that the items collected in games make plants grow.</summary>
public sealed class CollectEventsTutorialScreen : BackwardScreen<CollectEventsTutorialScreenIntent>
{
    /// <summary>The item to collect.</summary>
    public Image itemImage = null!;
    public SceneObject plantHolder = null!;

    CollectionEventsAssets assets = null!;

    [Inject]
    void Construct(CollectionEventsAssets assets) => this.assets = assets;

    public static SceneObject Build()
    {
        var root = Popup("CollectEventsTutorialScreen").Add(out CollectEventsTutorialScreen screen).With(
            Tray("Picture").Size(740, 400).With(
                CollectXStateAnimator.Build(
                    TutorialPictures.Tile(Tiles.Plain, holds: Tiles.CollectionEventItems[0], size: 0.8f, side: 200)
                        .Get(out SceneObject tile),
                    Art(Icons.ArrowRight).Tinted(QuietInk).Size(72, 72),
                    Box("Plant").Size(280, 340).Get(out screen.plantHolder)
                        .With(Art(Icons.Plants).Tinted(Leaf).Size(200, 200).Pin(Align.Center))).Pin(Align.Center)),
            Title("Collect and grow").Term("Tutorial/CollectEvents/Title"),
            Paragraph("Clear tiles with a picture on them. Everything you collect helps your plants grow.").Width(700)
                .Term("Tutorial/CollectEvents/Message"),
            AnswerButtons(MainButton("Got it").Named("Continue").Term("Tutorial/Continue").OnClick(screen, static s => s.OnBackButton())));
        screen.itemImage = tile.Children[0].Get<Image>()!;
        screen.Transparent = true;
        return root;
    }

    /// <summary>Replaces the default item and plant with those of the objective, if there is one.</summary>
    public override void OnScreenLoading()
    {
        if (Intent!.Objective is not { } objective) return;
        if (assets.TryGetTileSet(objective.GetCurrentStepConfig().Tile.Id, out var tileSet)) itemImage.Sprite = tileSet.Icon;
        PlantProgressView.Place(assets, objective, plantHolder)?.ShowInBloom();
    }

    public override string ScreenName() => ScreenNames.TutorialScreen;

    public override Event? ScreenShownEvent() => Intent?.Objective is not { } objective ? null : new()
    {
        ScreenName = ScreenName(),
        ArgumentType = "event_id",
        ArgumentValue = objective.ObjectiveId.ToString(),
        PayloadString = new Dictionary<string, string?> { ["source"] = Intent.SourceScreen },
    };
}
