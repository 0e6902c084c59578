namespace Corvantis;

/// <summary>Provides the build number of the running program.</summary>
public static class BuildNumber
{
    public static string GetBuildNumber() => App.Build;
}
