/*
 * Builds the object tree of a board and fills the public fields that the rest of the controller
 * relies on, so a board must come from here before `Initialize` runs. `Build<T>` lets a subclass
 * reuse the same tree with its own controller. The cell and slab templates stay outside that tree,
 * and `SpawnSocket` instantiates one cell template per cell.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

public partial class FieldController
{
    /// <summary>The side length of the standard board.</summary>
    const float BoardSide = 936;
    /// <summary>How far the card behind the board extends beyond its edges.</summary>
    const float CardMargin = 24;
    /// <summary>Half the gap between neighbouring cells.</summary>
    const float CellInset = 3;

    static readonly Clip highlightOn = new Clip("HighlightOn", 0.05f).Alpha("", new ClipKey(0.05f, 1));
    static readonly Clip highlightOff = new Clip("HighlightOff", 0.08f).Alpha("", new ClipKey(0.08f, 0));
    /// <summary>
    /// Ends at the alpha it starts with, 0.2, so the loop repeats without a jump.
    /// </summary>
    static readonly Clip hintPulse = new Clip("HintPulse", 1.2f, loop: true)
        .Alpha("", new(0, 0.2f), new(0.6f, 1, Ease.InOutSine), new(1.2f, 0.2f, Ease.InOutSine));
    static readonly Clip hintOff = new Clip("HintOff", 0.1f).Alpha("", new ClipKey(0.1f, 0));

    public static SceneObject Build() => Build<FieldController>();

    protected static SceneObject Build<T>() where T : FieldController, new()
    {
        const float CardSide = BoardSide + 2 * CardMargin;
        var root = Box("Board").Size(CardSide, CardSide).Add(out T board);
        // `GetSocketTemplate` picks by index: 0 for dark, 1 for light.
        board.emptyTileTemplates = [Cell("DarkCell", Tiles.CellDark), Cell("LightCell", Tiles.CellLight)];

        var grid = Box("Grid").Size(BoardSide, BoardSide).Get(out board.gridContainer);
        var card = Card().Fill(-CardMargin);
        var ground = Box("Ground").Fill().Add(out board.boardBackgroundView);
        board.boardBackgroundView.lightTemplate = Slab(Tiles.BoxBackgroundLight);
        board.boardBackgroundView.darkTemplate = Slab(Tiles.BoxBackgroundDark);
        // Fills the grid, so its first measured size is 936: 104 per cell for 9 columns, 78 for
        // 12.
        var field = Box("Field").Fill().Get(out board.fieldTransform).Add(out TilesGrid _);

        // Later children are drawn on top, so the field with its cells comes last.
        return root.With(grid.With(card, ground, field));
    }

    static Socket Cell(string name, Sprite look)
    {
        var root = Box(name).Add(out Socket cell);
        var picture = Art(look, "Cell").Fill(CellInset).Get(out Image image);
        image.TakesHits = true;

        // Keeps the highlight invisible until `highlightOn` raises its alpha to 1.
        var transparent = Color.White with { A = 0 };
        var highlight = Art(Tiles.CellHighlight, "Highlight").Tinted(transparent).Fill(CellInset);
        highlight.Add(out cell.highlightAnimation);
        cell.highlightOpen = highlightOn;
        cell.highlightClose = highlightOff;

        var hint = Art(Tiles.Hint, "Hint").Fill(CellInset).Get(out cell.hintImage).Add(out cell.hintAnimation);
        // `Socket.UpdateHintImage` enables it only while the cell is hinted and not highlighted.
        cell.hintImage.Enabled = false;
        cell.hintLoop = hintPulse;
        cell.hintClose = hintOff;

        root.With(picture, highlight, hint);
        return cell;
    }

    static BoardUnderlaySlabView Slab(Color color)
    {
        Box().Pin(Align.BottomLeft).Add(out BoardUnderlaySlabView slab).Add(out Image ground);
        ground.Color = color;
        // Leaves pointer events to the cells.
        ground.TakesHits = false;
        return slab;
    }
}
