namespace Corvantis.Analytics;

/// <summary>The advertising id, which desktop systems do not have.</summary>
public static class IDFAHelper
{
    public static Task<string> GetAsync() => Task.FromResult(Guid.Empty.ToString());
}
