using Corvantis.UI;

namespace Zorvane.Analytics;

/// <summary>The SDK's analytics with the names of the game's screens.</summary>
public class Analytics(NavigationScreen? navigation) : Corvantis.Analytics.Analytics
{
    protected NavigationScreen? Navigation => navigation;
}
