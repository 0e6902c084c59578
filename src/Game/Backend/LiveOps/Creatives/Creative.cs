namespace Corvantis.LiveOps;

/// <summary>A popup of the live-ops service that is ready to be shown.</summary>
public sealed class Creative(CreativeModel model)
{
    public CreativeModel Model => model;
}
