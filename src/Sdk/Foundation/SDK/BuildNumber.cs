namespace Corvantis;

/// <summary>The number of the running build, as decimal text.</summary>
public static class BuildNumber
{
    public static string GetBuildNumber() => App.Build;
}
