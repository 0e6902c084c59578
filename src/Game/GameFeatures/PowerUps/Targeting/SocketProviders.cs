namespace Zorvane.Scripts.Game;

/// <summary>Tells which cell the player has chosen; none when the choice was given up.</summary>
public interface ISocketSelectionProvider
{
    event Action<Socket?>? SocketSelected;
}

/// <summary>Tells which cell the player aims at; none beside the board.</summary>
public interface ISocketTargetingProvider
{
    event Action<Socket?>? SocketTargeted;
}

/// <summary>Chooses the cell that was tapped, if the pointer never left it.</summary>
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
