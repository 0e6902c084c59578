/*
 * Checks the rules for placing picture pieces: a misplaced piece stays on the board but still
 * belongs to its slot, returns there when another piece needs its cells, and counts as a move only
 * in its correct place. The constructor opens the minigame, and xUnit creates a new instance for
 * each test, so every test begins with an untouched picture. WrongPlace finds suitable detours on
 * the current board, and Player carries out the drags.
 */
using System.Numerics;

namespace Zorvane.Game.Tests;

/// <summary>The minigame in which the pieces of a picture are put in their places.</summary>
public sealed class PictureMinigameTests : GameTest
{
    /// <summary>
    /// Pieces that are both made to cover this cell are certain to overlap.
    /// </summary>
    static readonly Coord middle = new(4, 4);

    public PictureMinigameTests()
    {
        Program.Start();
        Scene.Container.Resolve<IMinigamesManager>().OpenNext();
        Host.Run(3);
    }

    static GameControllerVexo Game => Player.Game;

    /// <summary>Finds a place where a piece covers the given cell, but does not belong.</summary>
    static Coord WrongPlace(FigureItem piece, Coord covered)
    {
        var places = Game.FieldController.Sockets.Select(static socket => socket.Coordinate);
        return places.First(at =>
        {
            // TryFillPlaceFigure fills the list with the cells the piece would occupy, so each
            // candidate needs a fresh one. First throws if no place qualifies.
            List<Coord> cells = [];
            return at != piece.TargetCoord
                && Game.FieldController.TryFillPlaceFigure(cells, piece, at)
                && cells.Contains(covered);
        });
    }

    [Fact]
    public void A_misplaced_piece_returns_to_its_slot_when_another_covers_it_and_can_be_dragged_again()
    {
        var first = Game.figureControllers[0];
        var second = Game.figureControllers[1];
        // Remembered before the first drag, as the piece must later return to exactly this
        // position.
        var slot = first.Rectangle.AnchoredPosition;

        Player.Drag(first, WrongPlace(first.FigureItem!, middle));
        Assert.NotEqual(slot, first.Rectangle.AnchoredPosition);

        Player.Drag(second, WrongPlace(second.FigureItem!, middle));
        Assert.NotEqual(slot, second.Rectangle.AnchoredPosition);
        Assert.Equal(slot, first.Rectangle.AnchoredPosition);

        Player.Drag(first, first.FigureItem!.TargetCoord);
        Assert.True(first.IsEmpty);
        AssertNothingFailed();
    }

    [Fact]
    public void A_misplaced_piece_can_be_moved_and_returns_to_its_slot_when_the_right_one_is_placed_over_it()
    {
        var right = Game.figureControllers[0];
        var misplaced = Game.figureControllers[1];
        var slot = misplaced.Rectangle.AnchoredPosition;
        var target = right.FigureItem!.TargetCoord;
        // The target plus the offset of the piece's first cell is a cell it will occupy. The other
        // piece is moved there so that it is in the way.
        var cellOfRightPiece = target + right.FigureItem.AsCoordsWithRotation()![0];

        Player.Drag(misplaced, WrongPlace(misplaced.FigureItem!, middle));
        // This place is searched for only after the first drag, with the piece already lying on
        // the board.
        Player.Drag(misplaced, WrongPlace(misplaced.FigureItem!, cellOfRightPiece));
        Assert.NotEqual(slot, misplaced.Rectangle.AnchoredPosition);

        Player.Drag(right, target);
        Assert.True(right.IsEmpty);
        Assert.Equal(slot, misplaced.Rectangle.AnchoredPosition);
        AssertNothingFailed();
    }

    [Fact]
    public void A_picture_is_complete_once_every_piece_is_in_its_correct_place()
    {
        var slot = Game.figureControllers[0];
        Player.Drag(slot, WrongPlace(slot.FigureItem!, middle));
        // A misplaced piece neither empties its slot nor counts as a move.
        Assert.False(slot.IsEmpty);
        Assert.Equal(0, Game.GetState()!.Moves);

        var moves = 0;
        while (Game.FinalResult is null && Player.MoveWell()) moves++;
        // Nine pieces take nine moves, so the detour before has not cost an extra one.
        Assert.Equal(9, moves);
        Assert.True(Game.FinalResult!.Success);
        AssertNothingFailed();
    }

    [Fact]
    public void Each_tile_shows_the_part_of_the_picture_that_belongs_in_its_cell_and_already_did_so_in_the_bank()
    {
        var slot = Game.figureControllers[0];
        // The tiles themselves are the keys, because the same objects move from the slot to the
        // board and can be compared again at the end.
        var partsInBank = slot.Tiles.ToDictionary(static tile => tile, PartOfPicture);

        Player.Drag(slot, WrongPlace(slot.FigureItem!, middle));   // a detour changes nothing
        while (Game.FinalResult is null && Player.MoveWell()) { }

        // The part is given in cells of the picture: the tile in cell (2, 5) must show part (2,
        // 5).
        Assert.All(
            Game.FieldController.Sockets,
            static cell => Assert.Equal(new(cell.Coordinate.X, cell.Coordinate.Y), PartOfPicture(cell.Tile!)));
        Assert.All(partsInBank, static part => Assert.Equal(part.Value, PartOfPicture(part.Key)));

        static Vector2 PartOfPicture(BaseTile tile) => tile.GetInChildren<TileMapper>()!.tilePosition;
    }
}
