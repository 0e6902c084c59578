namespace Zorvane.Scripts.Game;

/// <summary>The effect of one power-up on the board.</summary>
public interface IPowerupLogic
{
    PowerUpType Type { get; }
    /// <returns>Whether the power-up was used.</returns>
    Task<bool> Activate(CancellationToken cancel);
}

/// <summary>Handles the activation and cancellation of an effect.</summary>
public abstract class BasePowerUpLogic(GameControllerVexo game) : IPowerupLogic
{
    TaskCompletionSource<bool> completion = new();
    /// <summary>Whether the player has yet to choose a cell and can still cancel.</summary>
    bool isWaiting;

    public abstract PowerUpType Type { get; }
    protected GameControllerVexo GameController => game;

    public async Task<bool> Activate(CancellationToken cancel)
    {
        completion = new();
        isWaiting = true;
        await using var _ = cancel.Register(CancelPowerUpUsage);
        ShowPowerUp();
        return await completion.Task;
    }

    /// <summary>Starts listening for the player's choice.</summary>
    protected abstract void ShowPowerUp();

    /// <summary>Stops listening for the player's choice.</summary>
    protected abstract void Dispose();

    protected void CancelPowerUpUsage()
    {
        if (!isWaiting) return;

        StopWaiting();
        PowerUpActionFinished(wasUsed: false);
    }

    protected void StopWaiting()
    {
        isWaiting = false;
        Dispose();
    }

    protected void PowerUpActionFinished(bool wasUsed) => completion.TrySetResult(wasUsed);
}

/// <summary>A power-up that needs a target cell. The player taps the cell or drops the power-up on it.</summary>
public abstract class BaseOnClickPowerUpLogic(
    GameControllerVexo game,
    IReadOnlyList<ISocketSelectionProvider> selectionProviders,
    BasePowerUpSocketsHighlighter highlighter) : BasePowerUpLogic(game)
{
    protected override void ShowPowerUp()
    {
        foreach (var provider in selectionProviders) provider.SocketSelected += OnSocketSelected;
        highlighter.Enable();
    }

    protected override void Dispose()
    {
        highlighter.Disable();
        foreach (var provider in selectionProviders) provider.SocketSelected -= OnSocketSelected;
    }

    protected virtual bool IsSocketValid(Socket socket) => true;

    protected abstract void PerformAction(Socket socket);

    void OnSocketSelected(Socket? socket)
    {
        if (socket is null || !IsSocketValid(socket))
        {
            CancelPowerUpUsage();
            return;
        }

        StopWaiting();
        PerformAction(socket);
    }
}

/// <summary>Places a plain tile on a free cell.</summary>
public sealed class SingleTilePowerUpLogic(
    GameControllerVexo game,
    IReadOnlyList<ISocketSelectionProvider> selectionProviders,
    SingleTilePowerUpSocketsHighlighter highlighter,
    FieldController field)
    : BaseOnClickPowerUpLogic(game, selectionProviders, highlighter)
{
    const int SparkCount = 14;

    public override PowerUpType Type => PowerUpType.SingleTile;

    protected override bool IsSocketValid(Socket socket) => !socket.IsOccupied;

    protected override void PerformAction(Socket socket)
    {
        var isPlaced = false;
        try
        {
            var tile = GameController.TileCreator.CreateTile(new SimpleTileData());
            tile.SetVisibility(true);
            field.PlaceTileToField(tile, socket.Coordinate);
            isPlaced = true;

            tile.PlayPlaceAnimation();
            GameController.clearSparks.Emit(SparkCount, socket.Rectangle.WorldCenter);
            GameController.StartRound();
            GameController.UpdateStateAfterFigureWasPlaced(
                socket.Rectangle.WorldPosition, [socket.Coordinate], figureController: null);
            tile.Highlighted.Value = !tile.GetData().IsAlive;   // a tile that is cleared at once turns golden first
        }
        finally
        {
            PowerUpActionFinished(isPlaced);
        }
    }
}

/// <summary>Clears the region that contains the chosen cell, with an animation.</summary>
public abstract class BaseClearRegionOnClickPowerUpLogic(
    GameControllerVexo game,
    IReadOnlyList<ISocketSelectionProvider> selectionProviders,
    BasePowerUpSocketsHighlighter highlighter,
    IRegionPowerUpAnimation animation,
    INavigation navigation)
    : BaseOnClickPowerUpLogic(game, selectionProviders, highlighter)
{
    const string InputKey = "region_clear_power_up";

    protected abstract string LayoutType { get; }

    /// <summary>
    /// Returns the first cell of the region that the effect reaches. The clearing animation starts there.
    /// </summary>
    protected abstract Coord GetFirstCell(Coord chosen);

    protected override void PerformAction(Socket socket) =>
        TaskExtensions.RunTask(() => LaunchRegionClearSequence(socket));

    /// <summary>Always releases the input lock and completes the activation, even if an error occurs.</summary>
    async Task LaunchRegionClearSequence(Socket socket)
    {
        using var _ = new InputLocker(navigation, InputKey);
        var isCleared = false;
        try
        {
            animation.StartAnimation(socket.Rectangle.WorldPosition);
            await Time.DelaySeconds(animation.ClearAnimationDelay);
            if (!GameController.Alive()) return;

            GameController.ClearTheRegion(GetFirstCell(socket.Coordinate), LayoutType, LayoutConfigType.Regions);
            isCleared = true;

            GameController.StartRound();   // before CheckStep, which may end the round
            GameController.CheckStep();
        }
        finally
        {
            PowerUpActionFinished(isCleared);
        }
    }
}

/// <summary>Clears a row.</summary>
public sealed class ArrowPowerUpLogic(
    GameControllerVexo game,
    IReadOnlyList<ISocketSelectionProvider> selectionProviders,
    ArrowPowerUpSocketsHighlighter highlighter,
    ArrowAnimation animation,
    INavigation navigation)
    : BaseClearRegionOnClickPowerUpLogic(game, selectionProviders, highlighter, animation, navigation)
{
    public override PowerUpType Type => PowerUpType.Arrow;
    protected override string LayoutType => LayoutConfigProvider.Row;
    protected override Coord GetFirstCell(Coord chosen) => chosen with { X = 0 };
}

/// <summary>Clears a column.</summary>
public sealed class CannonPowerUpLogic(
    GameControllerVexo game,
    IReadOnlyList<ISocketSelectionProvider> selectionProviders,
    CannonPowerUpSocketsHighlighter highlighter,
    CannonAnimation animation,
    INavigation navigation)
    : BaseClearRegionOnClickPowerUpLogic(game, selectionProviders, highlighter, animation, navigation)
{
    public override PowerUpType Type => PowerUpType.Cannon;
    protected override string LayoutType => LayoutConfigProvider.Column;
    protected override Coord GetFirstCell(Coord chosen) => chosen with { Y = 0 };
}
