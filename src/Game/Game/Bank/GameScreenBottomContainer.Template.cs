using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

public sealed partial class GameScreenBottomContainer
{
    const int Slots = 3;
    const float Width = 984, Height = 300;
    const float UpperEdge = -480;

    /// <summary>Builds the bank with its slots side by side.</summary>
    public static SceneObject Build()
    {
        var root = Box("Bank").Size(Width, Height).Pin(Align.Center, 0, UpperEdge).Add(out GameScreenBottomContainer bank);
        root.Rectangle.Pivot = new(0.5f, 1);
        bank.figureControllers = new FigureController[Slots];
        for (var i = 0; i < Slots; i++)
        {
            var container = Box($"Slot{i + 1}").Fill().With(Slot(out bank.figureControllers[i]));
            (container.Rectangle.AnchorMin, container.Rectangle.AnchorMax) = (new((float)i / Slots, 0), new((i + 1f) / Slots, 1));
            root.With(container);
        }
        return root;
    }

    static SceneObject Slot(out FigureController figure)
    {
        var slot = Box("Figure").Fill().Add(out figure).With(
            Box("Touch").Get(out figure.touchArea).Add(out Image touch),
            HeldFigureLook.Build().Get(out figure.heldLook),
            Box("Tiles").Fill().Get(out figure.tilesHolder));
        touch.Color = Color.Clear;
        Box("Cell").Add(out figure.socketTemplate);
        return slot;
    }
}
