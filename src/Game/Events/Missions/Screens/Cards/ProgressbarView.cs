using System.Collections;

namespace Zorvane.Missions;

/// <summary>Shows the progress of a mission.</summary>
public abstract class ProgressbarView : Component
{
    public abstract void Init(int previous, int max);

    /// <summary>Returns a coroutine that animates the progress up to the given value.</summary>
    public abstract IEnumerator UpdateProgress(int value);
}

/// <summary>A progress bar with numbers.</summary>
public sealed class SimpleProgressbarView : ProgressbarView
{
    public ProgressBarAnimation progressBarAnimation = null!;

    int previousValue;
    int endValue;

    public override void Init(int previous, int max)
    {
        previousValue = previous;
        endValue = max;
        progressBarAnimation.SetValue(0, previous, max);
    }

    public override IEnumerator UpdateProgress(int value)
    {
        if (value <= previousValue) yield break;

        var from = previousValue;
        previousValue = value;
        yield return progressBarAnimation.ShowAnimation(0, from, value, endValue);
    }
}

/// <summary>The daily goal's progress bar, with marks for the missions that it requires.</summary>
public sealed class DailyProgressbarView : ProgressbarView
{
    public DailyGoalsProgressAnimation dailyGoalsProgressAnimation = null!;

    int endValue;

    public override void Init(int previous, int max)
    {
        endValue = max;
        dailyGoalsProgressAnimation.SetNumberOfActiveDailyGoalNodes(max + 1);
        dailyGoalsProgressAnimation.SetupState(previous);
        CheckState(previous);
    }

    public override IEnumerator UpdateProgress(int value)
    {
        CheckState(value);
        return dailyGoalsProgressAnimation.UpdateView(value);
    }

    void CheckState(int value) => dailyGoalsProgressAnimation.SetContainerGlowState(value >= endValue);
}
