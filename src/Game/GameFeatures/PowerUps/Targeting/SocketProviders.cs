namespace Zorvane.Scripts.Game;

/// <summary>Reports the cell that the player has chosen, or null if there is none.</summary>
public interface ISocketSelectionProvider
{
    event Action<Socket?>? SocketSelected;
}

/// <summary>Reports the cell that the player is aiming at, or null if there is none.</summary>
public interface ISocketTargetingProvider
{
    event Action<Socket?>? SocketTargeted;
}

/// <summary>Reports a tapped cell, unless the pointer was moved off the cell before being released.</summary>
public sealed class OnFixedClickSocketProvider : ISocketSelectionProvider
{
    bool hasSelectedSocketChanged;

    public OnFixedClickSocketProvider(FieldController field)
    {
        foreach (var cell in field.Sockets)
        {
            cell.OnSocketDowned += (_, _) => hasSelectedSocketChanged = false;
            cell.OnSocketExited += (_, _) => hasSelectedSocketChanged = true;
            cell.OnSocketClicked += (_, clicked) =>
            {
                if (!hasSelectedSocketChanged) SocketSelected?.Invoke(clicked);
            };
        }
    }

    public event Action<Socket?>? SocketSelected;
}
