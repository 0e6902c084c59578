namespace Zorvane.Scripts.Helpers.Utils;

/// <summary>Runs actions once, in the next frame.</summary>
public sealed class UpdateHelper : LazyComponentSingleton<UpdateHelper>
{
    readonly Queue<Action> actionsForSingleTick = [];

    public void RegisterForOneTick(Action action) => actionsForSingleTick.Enqueue(action);

    /// <summary>What an action adds runs in the same frame; after a failure the rest waits for the next one.</summary>
    protected override void OnFrame()
    {
        while (actionsForSingleTick.TryDequeue(out var action)) action();
    }
}
