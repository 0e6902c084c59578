using System.Numerics;

namespace Zorvane.Scripts.Screens;

/// <summary>Moves a board between its own place and that of another screen's board.</summary>
public sealed class BoardTravel : Component
{
    /// <summary>The area to align with the other board. Must be centred in this object.</summary>
    public Rectangle cells = null!;

    Rectangle? otherBoard;
    Vector2 ownPosition;
    Vector2 startPosition;
    float startScale;
    float arrival = 1;

    protected override void OnCreated() => ownPosition = Rectangle.AnchoredPosition;

    /// <summary>The position between the other board (0) and the board's own place (1).</summary>
    public float Arrival
    {
        get => arrival;
        set
        {
            arrival = value;
            if (otherBoard is null) return;

            if (otherBoard.Alive()) UpdateStart(otherBoard);
            Rectangle.AnchoredPosition = Vector2.Lerp(startPosition, ownPosition, value);
            Rectangle.LocalScale = new(float.Lerp(startScale, 1, value));
        }
    }

    /// <summary>Extends a clip with an animation of <see cref="Arrival"/>, for the board at the given path.</summary>
    public static Clip AddKeys(Clip clip, string path, params ClipKey[] arrival) => clip.Float<BoardTravel>(
        path,
        static board => board.Arrival,
        static (board, value) => board.Arrival = value,
        arrival);

    /// <summary>Sets the board that this one comes from or returns to. Without one, it does not move.</summary>
    public void SetOtherBoard(Rectangle? board) => otherBoard = board;

    /// <summary>Updates the position and size of the other board, which may still be moving.</summary>
    void UpdateStart(Rectangle board)
    {
        var parent = Rectangle.Parent!;
        var centre = parent.ToLocal(board.WorldCenter);
        startPosition = new(centre.X, centre.Y);

        var area = board.WorldArea();
        var left = parent.ToLocal(new(area.X, 0, 0)).X;
        var right = parent.ToLocal(new(area.X + area.Width, 0, 0)).X;
        startScale = (right - left) / cells.Size.X;
    }
}
