using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>The image of a power-up that the player drags from its button to a cell.</summary>
public interface IPowerUpDraggableImage
{
    PowerUpType Type { get; }
    void OnBeginDrag(PointerEvent e);
    void OnDrag(PointerEvent e);
    void OnEndDrag(PointerEvent e);
    /// <summary>Ends the drag without choosing a cell.</summary>
    void Drop();
}

/// <summary>
/// An image that is only visible while it is dragged or returns to its button. It targets the cell behind it, not the
/// one under the pointer.
/// </summary>
public abstract class BasePowerUpSocketProvidingDraggableImage
    : Component, ISocketSelectionProvider, ISocketTargetingProvider, IPowerUpDraggableImage
{
    const float ReturnSeconds = 0.12f;

    /// <summary>How far above the pointer the image is shown.</summary>
    public float verticalPositionOffsetFromPointer = 84;

    FieldController fieldController = null!;
    TilesGrid tilesGrid = null!;
    Socket? lastTargetedSocket;
    /// <summary>
    /// The position of the image at the start of the drag. The image returns there if no cell is chosen.
    /// </summary>
    Vector2 home;
    bool isHeld;

    [Inject]
    void Construct(FieldController fieldController, TilesGrid tilesGrid)
    {
        this.fieldController = fieldController;
        this.tilesGrid = tilesGrid;
    }

    public event Action<Socket?>? SocketSelected;
    public event Action<Socket?>? SocketTargeted;

    public abstract PowerUpType Type { get; }

    public void OnBeginDrag(PointerEvent e)
    {
        isHeld = true;
        Object.SetActive(true);
        Tweens.Kill(Rectangle);
        Place(e, e.PressPosition);
        home = Rectangle.AnchoredPosition;
        Place(e, e.Position);
    }

    public void OnDrag(PointerEvent e)
    {
        if (!isHeld) return;

        Place(e, e.Position);
        var socket = GetPointedSocket();
        if (socket == lastTargetedSocket) return;

        lastTargetedSocket = socket;
        SocketTargeted?.Invoke(socket);
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (!isHeld) return;

        Place(e, e.Position);
        var cell = GetPointedSocket();
        var isValid = cell is not null && IsValidTarget(cell);
        Release(isValid ? cell : null);
    }

    protected virtual bool IsValidTarget(Socket cell) => true;

    public void Drop()
    {
        if (isHeld) Release(null);
    }

    /// <summary>Cancels the drag when the window loses focus, which would otherwise count as a drop.</summary>
    protected override void OnAppFocus(bool focused)
    {
        if (!focused) Drop();
    }

    /// <summary>Ends the drag. If no cell was chosen, the image returns to its button.</summary>
    void Release(Socket? chosen)
    {
        isHeld = false;
        lastTargetedSocket = null;
        if (chosen is not null) Object.SetActive(false);
        else Tweens.MoveAnchored(Rectangle, home, ReturnSeconds).OnComplete(() => Object.SetActive(false));
        SocketSelected?.Invoke(chosen);
    }

    void Place(PointerEvent e, Vector2 pixel)
    {
        var parent = Rectangle.Parent!;
        if (!parent.ScreenToLocal(pixel, out var pointer)) return;

        var position = pointer + new Vector2(0, verticalPositionOffsetFromPointer);
        Rectangle.WorldPosition = parent.ToWorld(new(position, 0));
    }

    Socket? GetPointedSocket()
    {
        var coords = tilesGrid.GetCoordsByGlobal(Rectangle.WorldCenter);
        var x = (int)MathF.Round(coords.X);
        var y = (int)MathF.Round(coords.Y);
        return fieldController.GetSocket(new(x, y));
    }
}

public sealed class SingleTileSocketProvidingDraggableImage : BasePowerUpSocketProvidingDraggableImage
{
    public override PowerUpType Type => PowerUpType.SingleTile;
    protected override bool IsValidTarget(Socket cell) => !cell.IsOccupied;
}

public sealed class CannonSocketProvidingDraggableImage : BasePowerUpSocketProvidingDraggableImage
{
    public override PowerUpType Type => PowerUpType.Cannon;
}

public sealed class ArrowSocketProvidingDraggableImage : BasePowerUpSocketProvidingDraggableImage
{
    public override PowerUpType Type => PowerUpType.Arrow;
}
