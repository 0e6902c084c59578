/*
 * Counts progress towards the target of one step; the count is not saved, so Objective recreates
 * its steps and distributes its saved total over them through Collect.
 */
namespace Zorvane.Scripts.Managers.CollectionEvents.Models;

/// <summary>A step of an objective. The objective's plant grows as its steps are completed.</summary>
public sealed class Step(StepConfig config)
{
    public event Action<Step>? OnCollected;
    public event Action<Step>? OnCompleted;

    public StepConfig Config => config;
    public int Target { get; } = config.Target;
    public int Collected { get; private set; }
    public int ToCollect => Target - Collected;
    public bool IsCompleted => Collected >= Target;
    public PlantId PlantId => config.Plant;

    /// <summary>
    /// The amount is not capped here, so Objective passes at most ToCollect and skips completed
    /// steps; another call after completion would raise OnCompleted again.
    /// </summary>
    public void Collect(int amount)
    {
        Collected += amount;
        OnCollected?.Invoke(this);
        if (IsCompleted) Complete();
    }

    public void Complete() => OnCompleted?.Invoke(this);
}
