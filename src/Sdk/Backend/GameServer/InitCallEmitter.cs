namespace Zorvane.Scripts.Managers;

/// <summary>Passes each init call response to all services that handle it.</summary>
public sealed class InitCallEmitter
{
    public InitCallEmitter(GameServer gameServer, IReadOnlyList<IGameServerInitCallHandler> handlers) =>
        gameServer.RegisterInitCallHandler(response =>
        {
            foreach (var handler in handlers) Log.Guard(() => handler.InitCallCompleted(response));
        });
}
