using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>The power-up in the player's hand, on its way from its button to a cell.</summary>
public interface IPowerUpDraggableImage
{
    PowerUpType Type { get; }
    void OnBeginDrag(PointerEvent e);
    void OnDrag(PointerEvent e);
    void OnEndDrag(PointerEvent e);
    /// <summary>Takes the power-up out of the player's hand.</summary>
    void Drop();
}

/// <summary>
/// Seen only while it is dragged. The cell under the picture counts, not the one under the pointer.
/// </summary>
public abstract class BasePowerUpSocketProvidingDraggableImage
    : Component, ISocketSelectionProvider, ISocketTargetingProvider, IPowerUpDraggableImage
{
    const float ReturnSeconds = 0.12f;

    /// <summary>How far above the pointer the picture is drawn.</summary>
    public float verticalPositionOffsetFromPointer = 84;

    FieldController fieldController = null!;
    TilesGrid tilesGrid = null!;
    Socket? lastTargetedSocket;
    /// <summary>Over the button that it comes from.</summary>
    Vector2 home;
    bool isHeld;

    [Inject]
    void Construct(FieldController fieldController, TilesGrid tilesGrid) =>
        (this.fieldController, this.tilesGrid) = (fieldController, tilesGrid);

    public event Action<Socket?>? SocketSelected, SocketTargeted;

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
        var pointed = GetPointedSocket();
        if (pointed == lastTargetedSocket) return;
        lastTargetedSocket = pointed;
        SocketTargeted?.Invoke(pointed);
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (!isHeld) return;
        Place(e, e.Position);
        Release(GetPointedSocket() is { } cell && CanTake(cell) ? cell : null);
    }

    protected virtual bool CanTake(Socket cell) => true;

    public void Drop()
    {
        if (isHeld) Release(null);
    }

    /// <summary>A window that is left ends the drag as a drop does, but the player has let go of nothing.</summary>
    protected override void OnAppFocus(bool focused)
    {
        if (!focused) Drop();
    }

    /// <summary>What nobody took goes back to its button.</summary>
    void Release(Socket? chosen)
    {
        (isHeld, lastTargetedSocket) = (false, null);
        if (chosen is not null) Object.SetActive(false);
        else Tweens.MoveAnchored(Rectangle, home, ReturnSeconds).OnComplete(() => Object.SetActive(false));
        SocketSelected?.Invoke(chosen);
    }

    void Place(PointerEvent e, Vector2 pixel)
    {
        var around = Rectangle.Parent!;
        if (!around.ScreenToLocal(pixel, e.PressCamera, out var pointer)) return;
        Rectangle.WorldPosition = around.ToWorld(new(pointer + new Vector2(0, verticalPositionOffsetFromPointer), 0));
    }

    Socket? GetPointedSocket()
    {
        var at = tilesGrid.GetCoordsByGlobal(Rectangle.WorldMiddle);
        return fieldController.GetSocket(new((int)MathF.Round(at.X), (int)MathF.Round(at.Y)));
    }
}

public sealed class SingleTileSocketProvidingDraggableImage : BasePowerUpSocketProvidingDraggableImage
{
    public override PowerUpType Type => PowerUpType.SingleTile;
    protected override bool CanTake(Socket cell) => !cell.IsOccupied;
}

public sealed class CannonSocketProvidingDraggableImage : BasePowerUpSocketProvidingDraggableImage
{
    public override PowerUpType Type => PowerUpType.Cannon;
}

public sealed class ArrowSocketProvidingDraggableImage : BasePowerUpSocketProvidingDraggableImage
{
    public override PowerUpType Type => PowerUpType.Arrow;
}
