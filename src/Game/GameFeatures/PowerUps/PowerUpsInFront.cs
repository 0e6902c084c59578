/*
 * Builds the object tree of a layer that holds the region clear animations and the draggable
 * pictures. Build adds the component to the root first, and the parts then write themselves into
 * its fields through out parameters. Code that has an instance reaches the parts through those
 * fields. The pictures start hidden, and beginning a drag activates them.
 */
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
        var root = Box("InFront").Add(out PowerUpsInFront front);
        var arrowAnimation = BaseRegionClearAnimation.Build<ArrowAnimation>(angle: 0).Get(out front.arrowAnimation);
        var cannonAnimation = BaseRegionClearAnimation.Build<CannonAnimation>(angle: 90).Get(out front.cannonAnimation);

        var singleTile = BuildSingleTile(front);
        var arrow = BuildDraggedImage(BaseRegionClearAnimation.BuildArrow()).Add(out front.arrow);
        var cannon = BuildDraggedImage(BaseRegionClearAnimation.BuildArrow()).Add(out front.cannon);
        // The cannon reuses the arrow picture. Turned by 90 degrees it points along a column, like
        // the cannon animation above.
        cannon.Rectangle.RotationZ = 90;

        return root.With(arrowAnimation, cannonAnimation, singleTile, arrow, cannon);
    }

    static SceneObject BuildSingleTile(PowerUpsInFront front)
    {
        var sparks = Sparks(30).Get(out ParticleSystem sparkles);
        // Replaces the bursts with a steady stream for as long as the image is dragged. The image
        // starts inactive, so the sparks must start on enabling.
        sparkles.Bursts = [];
        sparkles.Rate = 18;
        sparkles.StartSpeed = 140;
        sparkles.Loop = true;
        sparkles.PlayOnEnable = true;

        var goldenPicture = Art(Tiles.Gold, "Lit").Hidden();
        var image = BuildDraggedImage(sparks, Art(Tiles.Plain), goldenPicture);
        image.Add(out front.singleTile).Add(out front.singleTileEffects);
        front.singleTileEffects.goldenPicture = goldenPicture;
        return image;
    }

    static SceneObject BuildDraggedImage(params ReadOnlySpan<SceneObject> pictures)
    {
        foreach (var picture in pictures) picture.Fill();
        return Box("InHand").Size(DraggedImageSize, DraggedImageSize).Hidden().With(pictures);
    }
}

/// <summary>Turns the dragged tile golden over a cell where it would complete a region.</summary>
public sealed class SingleTileDraggableImageEffects : Component
{
    /// <summary>
    /// Must be assigned before Highlighted is set, which BuildSingleTile does right after adding
    /// the component.
    /// </summary>
    public SceneObject goldenPicture = null!;

    public bool Highlighted { set => goldenPicture.SetActive(value); }
}
