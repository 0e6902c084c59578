namespace Zorvane.Scripts.Game;

/// <summary>The effect of one power-up on the board.</summary>
public interface IPowerupLogic
{
    PowerUpType Type { get; }
    /// <summary>Lets the player choose a cell and applies the effect to it.</summary>
    /// <param name="cancel">Cancels the choice. Has no effect once a cell has been chosen.</param>
    /// <returns>Whether the power-up was used.</returns>
    Task<bool> Activate(CancellationToken cancel);
}

/// <summary>A power-up whose target cell the player taps, or on which they drop the power-up.</summary>
/// <param name="selectionProviders">Report the chosen cell: one for taps, one for the dragged image.</param>
/// <param name="highlighter">Highlights the affected cells while the player chooses.</param>
public abstract class BasePowerUpLogic(
    GameControllerVexo game,
    IReadOnlyList<ISocketSelectionProvider> selectionProviders,
    BasePowerUpSocketsHighlighter highlighter) : IPowerupLogic
{
    public abstract PowerUpType Type { get; }
    protected GameControllerVexo GameController => game;

    public async Task<bool> Activate(CancellationToken cancel)
    {
        var socket = await ChooseSocket(cancel);
        return socket is not null && IsSocketValid(socket) && await PerformAction(socket);
    }

    /// <summary>Returns the cell that the player chooses, or null if they cancel or miss the board.</summary>
    async Task<Socket?> ChooseSocket(CancellationToken cancel)
    {
        var choice = new TaskCompletionSource<Socket?>();
        using var _ = cancel.Register(() => Choose(null));
        foreach (var provider in selectionProviders) provider.SocketSelected += Choose;
        highlighter.Enable();
        try
        {
            return await choice.Task;
        }
        finally
        {
            highlighter.Disable();
            foreach (var provider in selectionProviders) provider.SocketSelected -= Choose;
        }

        void Choose(Socket? socket) => choice.TrySetResult(socket);
    }

    /// <summary>Returns whether the power-up can be used on the cell. If not, choosing the cell cancels it.</summary>
    protected virtual bool IsSocketValid(Socket socket) => true;

    /// <summary>
    /// Applies the effect. Once the board has changed, the power-up counts as used, even if a later step fails.
    /// </summary>
    /// <returns>Whether the power-up was used.</returns>
    protected abstract Task<bool> PerformAction(Socket socket);
}

/// <summary>Places a plain tile on a free cell.</summary>
public sealed class SingleTilePowerUpLogic(
    GameControllerVexo game,
    IReadOnlyList<ISocketSelectionProvider> selectionProviders,
    SingleTilePowerUpSocketsHighlighter highlighter,
    FieldController field) : BasePowerUpLogic(game, selectionProviders, highlighter)
{
    const int SparkCount = 14;

    public override PowerUpType Type => PowerUpType.SingleTile;

    protected override bool IsSocketValid(Socket socket) => !socket.IsOccupied;

    protected override Task<bool> PerformAction(Socket socket)
    {
        var tile = GameController.TileCreator.CreateTile(new SimpleTileData());
        tile.SetVisibility(true);
        field.PlaceTileToField(tile, socket.Coordinate);

        Log.Guard(() => FinishMove(tile, socket));
        return Task.FromResult(true);
    }

    void FinishMove(BaseTile tile, Socket socket)
    {
        tile.PlayPlaceAnimation();
        GameController.clearSparks.Emit(SparkCount, socket.Rectangle.WorldCenter);

        GameController.StartRound();   // before the update, which may end the round
        GameController.UpdateStateAfterFigureWasPlaced(
            socket.Rectangle.WorldPosition, [socket.Coordinate], figureController: null);
        tile.Highlighted.Value = !tile.GetData().IsAlive;   // a tile that is cleared at once turns golden first
    }
}

/// <summary>Clears the region that contains the chosen cell, with an animation.</summary>
public abstract class BaseClearRegionPowerUpLogic(
    GameControllerVexo game,
    IReadOnlyList<ISocketSelectionProvider> selectionProviders,
    BasePowerUpSocketsHighlighter highlighter,
    IRegionPowerUpAnimation animation,
    INavigation navigation) : BasePowerUpLogic(game, selectionProviders, highlighter)
{
    const string InputKey = "region_clear_power_up";

    /// <summary>The kind of region to clear, which is a constant of <see cref="LayoutConfigProvider"/>.</summary>
    protected abstract string LayoutType { get; }

    /// <summary>
    /// Returns the first cell of the region that the effect reaches. The clearing animation starts there.
    /// </summary>
    protected abstract Coord GetFirstCell(Coord chosen);

    protected override async Task<bool> PerformAction(Socket socket)
    {
        using var _ = new InputLocker(navigation, InputKey);
        animation.StartAnimation(socket.Rectangle.WorldPosition);
        await Time.DelaySeconds(animation.ClearAnimationDelay);
        if (!GameController.Alive()) return false;   // the game was left during the animation

        GameController.ClearTheRegion(GetFirstCell(socket.Coordinate), LayoutType, LayoutConfigType.Regions);
        Log.Guard(FinishMove);
        return true;
    }

    void FinishMove()
    {
        GameController.StartRound();   // before CheckStep, which may end the round
        GameController.CheckStep();
    }
}

/// <summary>Clears a row.</summary>
public sealed class ArrowPowerUpLogic(
    GameControllerVexo game,
    IReadOnlyList<ISocketSelectionProvider> selectionProviders,
    ArrowPowerUpSocketsHighlighter highlighter,
    ArrowAnimation animation,
    INavigation navigation)
    : BaseClearRegionPowerUpLogic(game, selectionProviders, highlighter, animation, navigation)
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
    : BaseClearRegionPowerUpLogic(game, selectionProviders, highlighter, animation, navigation)
{
    public override PowerUpType Type => PowerUpType.Cannon;
    protected override string LayoutType => LayoutConfigProvider.Column;
    protected override Coord GetFirstCell(Coord chosen) => chosen with { Y = 0 };
}
