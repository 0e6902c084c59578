/*
 * Checks that BoardPicture draws a board the right way up, from text rows as well as from a
 * FieldData. Each test puts one tile at the top left of a 2 by 2 board and samples the rendered
 * pixels.
 */
using SkiaSharp;

namespace Zorvane.Game.Tests;

public sealed class BoardPictureTests : GameTest
{
    readonly BoardPicture board;

    public BoardPictureTests() => board = BoardPicture.Build(side: 300).Get<BoardPicture>()!;

    [Fact]
    public void The_first_row_of_a_board_is_at_the_top()
    {
        board.Show(["G.", ".."]);   // a green tile in the first row
        AssertTileIsAtTopLeft();
    }

    [Fact]
    public void The_picture_of_a_game_is_not_upside_down()
    {
        FieldData game = new(new(2, 2));
        // Rows of a game count upwards, so 1 is the upper of two.
        Coord topLeft = new(0, 1);
        game.GetSocketData(topLeft).SetTileData(new SimpleTileData());

        board.Show(game);
        AssertTileIsAtTopLeft();
    }

    void AssertTileIsAtTopLeft()
    {
        var emptyCell = new SKColor(0xF4, 0xEE, 0xDF);
        using var pixels = SKBitmap.Decode(board.picture.Sprite!.Texture.ToPng());
        // At a width of 300, the samples lie at 75 and 225, inside the upper and lower cell.
        var quarter = pixels.Width / 4;
        var topLeft = pixels.GetPixel(quarter, quarter);
        var bottomLeft = pixels.GetPixel(quarter, 3 * quarter);
        Assert.True(topLeft.Green > topLeft.Red, $"{topLeft} is not green");
        Assert.Equal(emptyCell, bottomLeft);
    }
}
