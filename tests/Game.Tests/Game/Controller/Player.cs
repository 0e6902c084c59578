using System.Numerics;
using Zorvane.Engine;
using Zorvane.Scripts.Game;

namespace Zorvane.Game.Tests;

/// <summary>Plays the game on the screen with the pointer alone, and not well: each figure goes to the first place that takes it.</summary>
sealed class Player(OffscreenHost host)
{
    public static GameControllerVexo Game => Scene.Find<GameControllerVexo>()!;
    static FieldController Board => Game.FieldController;

    /// <summary>False when no figure fits anywhere.</summary>
    public bool Move()
    {
        foreach (var slot in Game.figureControllers)
            for (var x = 0; x < Board.Size.X && !slot.IsEmpty; x++)
                for (var y = 0; y < Board.Size.Y; y++)
                {
                    if (!Board.TryFillPlaceFigure([], slot.FigureItem!, new(x, y))) continue;
                    Drag(slot, new(x, y));
                    return true;
                }
        return false;
    }

    /// <summary>Drags a figure until its lowest cell lies in this row and its leftmost in this column, and lets go.</summary>
    public void Drag(FigureController slot, Coord to)
    {
        var pointer = ToPixel(slot.Rectangle.WorldPosition);
        InputFeed.Move(pointer);
        InputFeed.Press();
        host.Run(0.2);
        for (var i = 0; i < 3; i++)
        {
            var aim = Board.GetSocket(to)!.Rectangle.WorldPosition;
            InputFeed.Move(pointer += ToPixel(aim) - ToPixel(slot.GetMinimumCoordinate()));
            host.Frame();
        }
        InputFeed.Release();
        host.Run(0.5);
    }

    /// <summary>Clicks the control that is in front and has this name.</summary>
    public void Click(string name)
    {
        var area = Scene.FindAll<Button>().Last(button => button.Object.Name == name && button.Object.ActiveInHierarchy).Rectangle.WorldArea();
        InputFeed.Move(ToPixel(new(area.X + area.Width / 2, area.Y + area.Height / 2, 0)));
        InputFeed.Press();
        host.Run(0.1);
        InputFeed.Release();
        host.Run(1.5);
    }

    static Vector2 ToPixel(Vector3 world)
    {
        var pixel = Camera.Main!.ToScreen(world);
        return new(pixel.X, pixel.Y);
    }
}
