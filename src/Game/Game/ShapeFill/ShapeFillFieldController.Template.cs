/*
 * Builds the shape-fill board by altering the templates of the standard one, then adds the frame
 * shadow and the sparks that the controller's other methods use.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game.ShapeFill;

public sealed partial class ShapeFillFieldController
{
    const float EmptyCellAlpha = 0.35f;

    /// <summary>Builds the standard board, but with light cells only and a faint picture in the empty ones.</summary>
    public static new SceneObject Build()
    {
        var root = Build<ShapeFillFieldController>().Get(out ShapeFillFieldController board);
        board.boardBackgroundView.darkTemplate = board.boardBackgroundView.lightTemplate;

        // Needs at least two standard templates, as the second becomes the only one.
        var cell = board.emptyTileTemplates[1];
        board.emptyTileTemplates = [cell];
        var picture = ShapePicture.BuildPiece(margin: 3, EmptyCellAlpha);
        cell.Object.With(picture);
        picture.SiblingIndex = 1;

        var shadow = Art(Tiles.FrameShadow, "FrameShadow").Fill().Get(out board.bevelFrameShadowTemplate);
        var sparks = Sparks(60).Get(out board.sparks);
        // Without bursts, sparks come from PlaceFigureToField, which emits 4 per covered cell: 12
        // for three cells.
        board.sparks.Bursts = [];
        board.sparks.StartSpeed = 260;
        board.sparks.StartSize = 48;
        return root.With(shadow, sparks);
    }
}
