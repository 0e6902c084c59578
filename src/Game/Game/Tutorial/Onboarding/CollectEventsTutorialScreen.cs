/*
 * Shows a popup in which an item, an arrow and a plant explain what collecting is for. Build
 * creates it with a default item and plant, and keeps references to the parts that can change.
 * OnScreenLoading then swaps in those of the intent's objective. Without an objective the defaults
 * stay and no shown event is reported.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <param name="Objective">What the player has to collect.</param>
public sealed record CollectEventsTutorialScreenIntent(string SourceScreen = "", Objective? Objective = null);

/// <summary>Explains that the items collected in games make plants grow.</summary>
public sealed class CollectEventsTutorialScreen : BackwardScreen<CollectEventsTutorialScreenIntent>
{
    /// <summary>The item to collect.</summary>
    public Image itemImage = null!;
    /// <summary>
    /// Holds the default plant picture from Build until PlantProgressView.Place receives it as the
    /// place for the objective's plant.
    /// </summary>
    public SceneObject plantHolder = null!;

    /// <summary>
    /// Build is static and cannot use this, which is why the objective's pictures are only set in
    /// OnScreenLoading.
    /// </summary>
    CollectionEventsAssets assets = null!;

    [Inject]
    void Construct(CollectionEventsAssets assets) => this.assets = assets;

    public static SceneObject Build()
    {
        var root = Popup("CollectEventsTutorialScreen").Add(out CollectEventsTutorialScreen screen);
        screen.Transparent = true;

        var tile = TutorialPictures.Tile(Tiles.Plain, holds: Tiles.CollectionEventItems[0], size: 0.8f, side: 200);
        // Relies on the held item being the first child of the tile. If TutorialPictures.Tile
        // orders its children differently, OnScreenLoading would change the wrong image.
        screen.itemImage = tile.Children[0].Get<Image>()!;
        var arrow = Art(Icons.ArrowRight).Tinted(QuietInk).Size(72, 72);
        var plant = Box("Plant")
            .Size(280, 340)
            .Get(out screen.plantHolder)
            .With(Art(Icons.Plants).Tinted(Leaf).Size(200, 200).Pin(Align.Center));
        var picture = CollectXStateAnimator.Build(tile, arrow, plant).Pin(Align.Center);

        var title = Title("Collect and grow").Term("Tutorial/CollectEvents/Title");
        var text = Paragraph("Clear tiles with a picture on them. Everything you collect helps your plants grow.")
            .Width(700)
            .Term("Tutorial/CollectEvents/Message");
        var button = MainButton("Got it")
            .Named("Continue")
            .Term("Tutorial/Continue")
            .OnClick(screen, static s => s.OnBackButton());
        return root.With(Tray("Picture").Size(740, 400).With(picture), title, text, AnswerButtons(button));
    }

    /// <summary>Replaces the default item and plant with those of the objective, if there is one.</summary>
    public override void OnScreenLoading()
    {
        if (Intent!.Objective is not { } objective) return;

        // The item comes from the objective's current step, so the same objective can show another
        // item at a later step.
        var tileId = objective.GetCurrentStepConfig().Tile.Id;
        // If there is no tile set for this id, the default item stays.
        if (assets.TryGetTileSet(tileId, out var tileSet)) itemImage.Sprite = tileSet.Icon;
        PlantProgressView.Place(assets, objective, plantHolder)?.ShowInBloom();
    }

    public override string ScreenName() => ScreenNames.TutorialScreen;

    /// <summary>
    /// Returns null without an objective, because the event's argument is the objective's id.
    /// </summary>
    public override Event? ScreenShownEvent()
    {
        if (Intent?.Objective is not { } objective) return null;
        return new()
        {
            ScreenName = ScreenName(),
            ArgumentType = "event_id",
            ArgumentValue = objective.ObjectiveId.ToString(),
            PayloadString = new Dictionary<string, string?> { ["source"] = Intent.SourceScreen },
        };
    }
}
