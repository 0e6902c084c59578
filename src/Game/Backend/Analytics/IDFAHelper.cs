namespace Corvantis.Analytics;

/// <summary>The advertising id, which desktop systems do not have.</summary>
public static class IDFAHelper
{
    public static string Get() => Guid.Empty.ToString();
    public static Task<string> GetAsync() => Task.FromResult(Get());
}
