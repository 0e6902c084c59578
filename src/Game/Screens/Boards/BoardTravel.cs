using System.Numerics;

namespace Zorvane.Scripts.Screens;

/// <summary>Lets a board set out from where the player saw one before, and grow or shrink into its own place.</summary>
public sealed class BoardTravel : Component
{
    /// <summary>What is to cover the other board exactly; in the middle of the travelling object.</summary>
    public Rectangle cells = null!;

    Rectangle? from;
    Vector2 place, start;
    float arrival = 1, startScale;

    protected override void OnCreated() => place = Rectangle.AnchoredPosition;

    /// <summary>There is another board to come from.</summary>
    public bool HasStart => from is not null;

    /// <summary>0 on the other board, 1 in its own place.</summary>
    public float Arrival
    {
        get => arrival;
        set
        {
            arrival = value;
            if (from is null) return;
            if (from.Alive()) FindStart(from);
            Rectangle.AnchoredPosition = Vector2.Lerp(start, place, value);
            Rectangle.LocalScale = new(float.Lerp(startScale, 1, value));
        }
    }

    /// <summary>Lets a clip lead the board at this path.</summary>
    public static Clip Lead(Clip clip, string path, params ClipKey[] arrival) =>
        clip.Float<BoardTravel>(path, static board => board.Arrival, static (board, value) => board.Arrival = value, arrival);

    public void SetOutFrom(Rectangle? board) => from = board;

    /// <summary>The other board may move, and its screen may go before this one has arrived.</summary>
    void FindStart(Rectangle board)
    {
        var (area, parent) = (board.WorldArea(), Rectangle.Parent!);
        var middle = parent.ToLocal(board.WorldMiddle);
        start = new(middle.X, middle.Y);
        startScale = (parent.ToLocal(new(area.X + area.Width, 0, 0)).X - parent.ToLocal(new(area.X, 0, 0)).X) / cells.Size.X;
    }
}
