namespace Zorvane.Scripts.Managers;

/// <summary>A flexible update comes while the player goes on; an immediate one takes the whole screen.</summary>
public enum StoreUpdateKind { Flexible, Immediate }

public enum StoreUpdateAvailability { Unknown, NotAvailable, Available, InProgress }

/// <summary>What the store knows about a newer version.</summary>
public sealed record StoreUpdateInfo(StoreUpdateAvailability Availability);

/// <summary>How an update went.</summary>
/// <param name="Error">Null when it went well.</param>
public sealed record StoreUpdateResult(string? Error);

/// <summary>The store's own way to update the game.</summary>
public interface IStoreUpdateClient
{
    Task<StoreUpdateInfo> RequestInfo();
    /// <summary>Ends when the new version has been loaded, or will not be.</summary>
    Task<StoreUpdateResult> StartUpdate(StoreUpdateInfo info, StoreUpdateKind kind);
    /// <summary>Installs what a flexible update has loaded, and starts the game again.</summary>
    void CompleteUpdate();
}

/// <summary>No store of desktop systems updates a running game.</summary>
sealed class NoStoreUpdates : IStoreUpdateClient
{
    public Task<StoreUpdateInfo> RequestInfo() => Task.FromResult(new StoreUpdateInfo(StoreUpdateAvailability.NotAvailable));
    public Task<StoreUpdateResult> StartUpdate(StoreUpdateInfo info, StoreUpdateKind kind) =>
        Task.FromResult(new StoreUpdateResult("no store"));
    public void CompleteUpdate() { }
}
