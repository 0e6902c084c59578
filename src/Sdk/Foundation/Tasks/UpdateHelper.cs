namespace Zorvane.Scripts.Helpers.Utils;

/// <summary>Runs each registered action once, in <see cref="OnFrame"/>.</summary>
public sealed class UpdateHelper : LazyComponentSingleton<UpdateHelper>
{
    readonly Queue<Action> actionsForSingleTick = [];

    public void RegisterForOneTick(Action action) => actionsForSingleTick.Enqueue(action);

    /// <summary>
    /// Runs the queued actions, including any that they add. If one throws, the rest run in the next frame.
    /// </summary>
    protected override void OnFrame()
    {
        while (actionsForSingleTick.TryDequeue(out var action)) action();
    }
}
