using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

/// <summary>
/// The layer in front of the board that shows power-up effects and the power-up that the player is dragging.
/// </summary>
public sealed class PowerUpsInFront : Component
{
    const float DraggedImageSize = 130;

    public SingleTileSocketProvidingDraggableImage singleTile = null!;
    public CannonSocketProvidingDraggableImage cannon = null!;
    public ArrowSocketProvidingDraggableImage arrow = null!;
    public SingleTileDraggableImageEffects singleTileEffects = null!;
    public ArrowAnimation arrowAnimation = null!;
    public CannonAnimation cannonAnimation = null!;

    public static SceneObject Build()
    {
        var root = Box("InFront").Add(out PowerUpsInFront front).With(
            BaseRegionClearAnimation.Build<ArrowAnimation>(angle: 0).Get(out front.arrowAnimation),
            BaseRegionClearAnimation.Build<CannonAnimation>(angle: 90).Get(out front.cannonAnimation),
            BuildDraggedImage(Sparks(30), Art(Tiles.Plain), Art(Tiles.Gold, "Lit").Hidden())
                .Add(out front.singleTile).Add(out front.singleTileEffects),
            BuildDraggedImage(BaseRegionClearAnimation.BuildArrow()).Add(out front.arrow),
            BuildDraggedImage(BaseRegionClearAnimation.BuildArrow()).Add(out front.cannon));
        front.cannon.Rectangle.RotationZ = 90;
        var effects = front.singleTileEffects;
        (effects.goldenPicture, effects.sparkles) =
            (effects.Object.Children[^1], effects.GetInChildren<ParticleSystem>(withInactive: true)!);
        effects.sparkles.Bursts = [];
        effects.sparkles.Rate = 18;
        effects.sparkles.StartSpeed = 140;
        effects.sparkles.Loop = true;
        effects.sparkles.PlayOnEnable = true;
        return root;
    }

    static SceneObject BuildDraggedImage(params ReadOnlySpan<SceneObject> pictures)
    {
        foreach (var picture in pictures) picture.Fill();
        return Box("InHand").Size(DraggedImageSize, DraggedImageSize).Hidden().With(pictures);
    }
}

/// <summary>
/// Adds sparks to the dragged tile, and turns it golden over a cell where it would complete a region.
/// </summary>
public sealed class SingleTileDraggableImageEffects : Component
{
    public SceneObject goldenPicture = null!;
    public ParticleSystem sparkles = null!;

    public bool Highlighted { set => goldenPicture.SetActive(value); }

    protected override void OnDisabled() => Highlighted = false;
}
