namespace Corvantis.Ads;

/// <summary>What came of a request to show an advert.</summary>
/// <param name="WasShown">The network was asked to show one.</param>
/// <param name="Task">Ends with the advert; true when it was seen, and for a rewarded video when it pays.</param>
public readonly record struct AdShowResult(bool WasShown, Task<bool> Task)
{
    public static AdShowResult NotShown => new(false, System.Threading.Tasks.Task.FromResult(false));
}
