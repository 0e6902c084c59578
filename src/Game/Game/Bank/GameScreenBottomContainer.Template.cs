/*
 * Builds the object tree of the bank in code and fills the fields that layout and animation rely
 * on. Build makes the root, then one container per slot, and Slot makes the contents and wires
 * their FigureController. Each container has to stay the direct parent of its figure, because
 * SlotContainers reaches it through Rectangle.Parent.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

public sealed partial class GameScreenBottomContainer
{
    const int SlotCount = 3;
    const float Width = 984;
    const float Height = 300;
    const float UpperEdge = -480;

    /// <summary>Builds the bank with its slots side by side.</summary>
    public static SceneObject Build()
    {
        var root = Box("Bank").Size(Width, Height).Pin(Align.Center, 0, UpperEdge);
        // With the pivot on the upper edge, LimitHeight shrinks the bank from below and Top stays
        // at -480.
        root.Rectangle.Pivot = new(0.5f, 1);

        root.Add(out GameScreenBottomContainer bank);
        bank.figureControllers = new FigureController[SlotCount];
        for (var i = 0; i < SlotCount; i++)
        {
            var slot = Slot(out bank.figureControllers[i]);
            var container = Box($"Slot{i + 1}").Fill().With(slot);
            // The cast prevents integer division: with three slots, slot 1 spans 1/3 to 2/3 of the
            // width.
            container.Rectangle.AnchorMin = new((float)i / SlotCount, 0);
            container.Rectangle.AnchorMax = new((i + 1f) / SlotCount, 1);
            root.With(container);
        }
        return root;
    }

    static SceneObject Slot(out FigureController figure)
    {
        var slot = Box("Figure").Fill().Add(out figure);
        Box("Cell").Add(out figure.socketTemplate);

        var touch = Box("Touch").Get(out figure.touchArea).Add(out Image touchImage);
        touchImage.Color = Color.Clear;

        var effect = DraggedFigureEffect.Build().Get(out figure.draggedEffect);
        var tiles = Box("Tiles").Fill().Get(out figure.tilesHolder);
        return slot.With(touch, effect, tiles);
    }
}
