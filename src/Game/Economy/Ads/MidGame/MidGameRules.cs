namespace Zorvane.Scripts.Ads;

/// <summary>A condition for showing an ad during a game.</summary>
public abstract class BaseRule
{
    /// <summary>Called after an interstitial has been shown.</summary>
    public virtual void IncrementStep() { }
    public abstract bool IsConditionMet();
}

/// <summary>
/// Met once the given number of seconds has passed since the rule was created, and since the last interstitial.
/// </summary>
public sealed class TimeFrequencyRule : BaseRule
{
    readonly int frequency;
    double nextTime;

    public TimeFrequencyRule(int frequency)
    {
        this.frequency = frequency;
        IncrementStep();
    }

    public override void IncrementStep() => nextTime = Time.NowExact + frequency;
    public override bool IsConditionMet() => Time.NowExact >= nextTime;
}

public sealed class StepsLimitRule(int stepsLimit) : BaseRule
{
    int steps;

    public override void IncrementStep() => steps++;
    public override bool IsConditionMet() => steps < stepsLimit;
}

public sealed class GameScreenIsActiveRule(GameScreen gameScreen) : BaseRule
{
    public override bool IsConditionMet() => gameScreen.IsActive();
}

public sealed class GameIsAvailableToPlayRule(GameControllerVexo gameController) : BaseRule
{
    public override bool IsConditionMet() => gameController.GetState() is { AvailableToPlay: true };
}

public sealed class AdIsLoadedRule(IAdManager adManager) : BaseRule
{
    public override bool IsConditionMet() => adManager.HasCachedInterstitial;
}

public sealed class WidgetIsInIdleStateRule(MidGameAdWidgetView widget) : BaseRule
{
    public override bool IsConditionMet() => widget.IsIdle();
}

/// <summary>Never met. Disables the ads that depend on it.</summary>
public sealed class AlwaysFailRule : BaseRule
{
    public override bool IsConditionMet() => false;
}

/// <summary>Met unless a touch or mouse press begins in the current frame.</summary>
public sealed class NoInputFromUserRule : BaseRule
{
    public override bool IsConditionMet() => !Pointer.Down;
}
