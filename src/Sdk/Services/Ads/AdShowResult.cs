namespace Corvantis.Ads;

/// <summary>The result of a request to show an ad.</summary>
/// <param name="WasShown">Whether an ad was started, even if it then failed to appear.</param>
/// <param name="Task">
/// Completes when the game can continue, usually after the ad has ended. For rewarded videos, returns whether the
/// reward was earned.
/// </param>
public readonly record struct AdShowResult(bool WasShown, Task<bool> Task)
{
    public static AdShowResult NotShown => new(false, System.Threading.Tasks.Task.FromResult(false));
}
