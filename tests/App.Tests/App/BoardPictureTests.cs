using SkiaSharp;

namespace Zorvane.Game.Tests;

public sealed class BoardPictureTests : GameTest
{
    [Fact]
    public void The_first_row_of_a_board_is_at_the_top()
    {
        var emptyCell = new SKColor(0xF4, 0xEE, 0xDF);
        var board = BoardPicture.Build(side: 300).Get<BoardPicture>()!;
        board.Show(["G.", ".."]);   // a green tile in the first row

        using var pixels = SKBitmap.Decode(board.picture.Sprite!.Texture.ToPng());
        var quarter = pixels.Width / 4;
        var topLeft = pixels.GetPixel(quarter, quarter);
        var bottomLeft = pixels.GetPixel(quarter, 3 * quarter);
        Assert.True(topLeft.Green > topLeft.Red, $"{topLeft} is not green");
        Assert.Equal(emptyCell, bottomLeft);
    }
}
