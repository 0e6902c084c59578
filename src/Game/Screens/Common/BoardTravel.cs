using System.Numerics;
using Corvantis.UI;
using Zorvane.Engine;

namespace Zorvane.Scripts.Screens;

/// <summary>Lets a board set out from where the player saw one before, and grow or shrink into its own place.</summary>
public sealed class BoardTravel : Component
{
    /// <summary>What is to cover the other board exactly; in the middle of the travelling object.</summary>
    public Rectangle cells = null!;

    Rectangle? from;
    Vector2 place;
    float arrival = 1;

    protected override void OnCreated() => place = Rectangle.AnchoredPosition;

    /// <summary>0 on the other board, 1 in its own place.</summary>
    public float Arrival
    {
        get => arrival;
        set
        {
            arrival = value;
            if (!from.Alive()) return;
            var (area, parent) = (from.WorldArea(), Rectangle.Parent!);
            var start = parent.ToLocal(from.WorldMiddle);
            var width = parent.ToLocal(new(area.X + area.Width, 0, 0)).X - parent.ToLocal(new(area.X, 0, 0)).X;
            Rectangle.AnchoredPosition = Vector2.Lerp(new(start.X, start.Y), place, value);
            Rectangle.LocalScale = new(float.Lerp(width / cells.Size.X, 1, value));
        }
    }

    /// <summary>Lets a clip lead the board at this path.</summary>
    public static Clip Lead(Clip clip, string path, params ClipKey[] arrival) =>
        clip.Float<BoardTravel>(path, static board => board.Arrival, static (board, value) => board.Arrival = value, arrival);

    /// <summary>Sets out from the board on the page below, if there is one.</summary>
    public void SetOutFromBelow(UIScreenWithoutIntent screen) => SetOutFrom((screen.FindPage(above: false) as IBoardScreen)?.Board);

    public void SetOutFrom(Rectangle? board) => from = board;
}
