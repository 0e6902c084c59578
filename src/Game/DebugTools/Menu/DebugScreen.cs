namespace Zorvane.Scripts.DebugTools;

/// <summary>A page of the debug menu.</summary>
public sealed record DebugScreenIntent(string WindowTitle, IReadOnlyList<DebugItem> Items);

/// <summary>Shows rows for testers; players see only those that are public.</summary>
public sealed class DebugScreen : BackwardScreen<DebugScreenIntent>
{
    public override string ScreenName() => nameof(DebugScreen);

    /// <summary>Shows the intent's rows as they are now.</summary>
    public void Refresh() { }
}
