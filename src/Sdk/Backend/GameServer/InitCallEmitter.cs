namespace Zorvane.Scripts.Managers;

/// <summary>Passes each init call response to the given handlers.</summary>
public sealed class InitCallEmitter
{
    public InitCallEmitter(GameServer gameServer, IReadOnlyList<IGameServerInitCallHandler> handlers) =>
        gameServer.RegisterInitCallHandler(response =>
        {
            foreach (var handler in handlers) Log.Guard(() => handler.InitCallCompleted(response));
        });
}
