using System.Numerics;
using Zorvane.Engine;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// A still copy of a game's board, which sets out from where the board is and shrinks into its own place. On the way the colours come back
/// that the end of the game took.
/// </summary>
public sealed class BoardSnapshot : Component
{
    Rectangle? board;
    Image[] greyed = [];
    int coloured;
    float arrival = 1;

    /// <summary>0 while the copy lies on the board, 1 when it is in its place.</summary>
    public float Arrival
    {
        get => arrival;
        set
        {
            arrival = value;
            if (!board.Alive()) return;
            var (from, parent) = (board.WorldArea(), Rectangle.Parent!);
            var start = parent.ToLocal(board.WorldMiddle);
            var width = parent.ToLocal(new(from.X + from.Width, 0, 0)).X - parent.ToLocal(new(from.X, 0, 0)).X;
            Rectangle.AnchoredPosition = Vector2.Lerp(new(start.X, start.Y), Vector2.Zero, value);
            Rectangle.LocalScale = new(float.Lerp(width / Rectangle.Size.X, 1, value));
            while (coloured < greyed.Length * value) greyed[coloured++].Material = null;
        }
    }

    public void Take(Rectangle board)
    {
        this.board = board;
        var copy = board.Object.Instantiate(Object).Rectangle;
        copy.AnchorMin = copy.AnchorMax = copy.Pivot = new(0.5f);
        copy.AnchoredPosition = default;
        copy.LocalScale = new(Rectangle.Size.X / copy.Size.X);
        greyed = [.. copy.Object.GetAllInChildren<Image>().Where(static image => image.Material is { Effect: Effect.Grey }).OrderBy(static image => image.Rectangle.WorldPosition.X - image.Rectangle.WorldPosition.Y)];
    }
}
