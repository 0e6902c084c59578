namespace Corvantis;

/// <summary>Provides the build number of the running program, as decimal text.</summary>
public static class BuildNumber
{
    public static string GetBuildNumber() => App.Build;
}
