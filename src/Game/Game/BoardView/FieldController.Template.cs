using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

public partial class FieldController
{
    /// <summary>The side length of the standard board, and the margin of the card behind it.</summary>
    const float BoardSide = 936;
    const float CardMargin = 24;
    /// <summary>Half the gap between neighbouring cells.</summary>
    const float CellInset = 3;

    static readonly Clip highlightOn = new Clip("HighlightOn", 0.05f).Alpha("", new ClipKey(0.05f, 1));
    static readonly Clip highlightOff = new Clip("HighlightOff", 0.08f).Alpha("", new ClipKey(0.08f, 0));
    static readonly Clip hintPulse = new Clip("HintPulse", 1.2f, loop: true)
            .Alpha("", new(0, 0.2f), new(0.6f, 1, Ease.InOutSine), new(1.2f, 0.2f, Ease.InOutSine));
    static readonly Clip hintOff = new Clip("HintOff", 0.1f).Alpha("", new ClipKey(0.1f, 0));

    public static SceneObject Build() => Build<FieldController>();

    protected static SceneObject Build<T>() where T : FieldController, new()
    {
        var root = Box("Board").Size(BoardSide + 2 * CardMargin, BoardSide + 2 * CardMargin).Add(out T board).With(
            Box("Grid").Size(BoardSide, BoardSide).Get(out board.gridContainer).With(
                Card().Fill(-CardMargin),
                Box("Ground").Fill().Add(out board.boardBackgroundView),
                Box("Field").Fill().Add(out TilesGrid grid)));
        board.fieldTransform = grid.Rectangle;
        board.emptyTileTemplates = [Cell("DarkCell", Tiles.CellDark), Cell("LightCell", Tiles.CellLight)];
        board.boardBackgroundView.lightTemplate = Slab(Tiles.BoxBackgroundLight);
        board.boardBackgroundView.darkTemplate = Slab(Tiles.BoxBackgroundDark);
        return root;
    }

    static Socket Cell(string name, Sprite look)
    {
        Box(name).Add(out Socket cell).With(
            Art(look, "Cell").Fill(CellInset).Get(out Image picture),
            Art(Tiles.CellHighlight, "Highlight").Tinted(Color.White with { A = 0 }).Fill(CellInset).Add(out cell.highlightAnimation),
            Art(Tiles.Hint, "Hint").Fill(CellInset).Get(out cell.hintImage).Add(out cell.hintAnimation));
        picture.TakesHits = true;
        cell.hintImage.Enabled = false;
        cell.highlightAnimation.Clips = [cell.highlightOpen = highlightOn, cell.highlightClose = highlightOff];
        cell.hintAnimation.Clips = [cell.hintLoop = hintPulse, cell.hintClose = hintOff];
        return cell;
    }

    static BoardUnderlaySlabView Slab(Color color)
    {
        Box().Pin(Align.BottomLeft).Add(out BoardUnderlaySlabView slab).Add(out Image ground);
        ground.Color = color;
        ground.TakesHits = false;
        return slab;
    }
}
