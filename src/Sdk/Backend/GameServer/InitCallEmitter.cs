namespace Zorvane.Scripts.Managers;

/// <summary>Passes the response of every init call to all services that handle it.</summary>
public sealed class InitCallEmitter
{
    public InitCallEmitter(GameServer gameServer, IReadOnlyList<IGameServerInitCallHandler> handlers) =>
        gameServer.RegisterInitCallHandler(response =>
        {
            foreach (var handler in handlers) Log.Guard(() => handler.InitCallCompleted(response));
        });
}
