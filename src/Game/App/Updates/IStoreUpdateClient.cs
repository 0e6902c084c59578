namespace Zorvane.Scripts.Managers;

/// <summary>A flexible update is downloaded in the background; an immediate one blocks the game.</summary>
public enum StoreUpdateKind { Flexible, Immediate }

public enum StoreUpdateAvailability { Unknown, NotAvailable, Available, InProgress }

/// <summary>The store's response to a check for updates.</summary>
public sealed record StoreUpdateInfo(StoreUpdateAvailability Availability);

/// <summary>The result of an update.</summary>
/// <param name="Error">Null if the update succeeded.</param>
public sealed record StoreUpdateResult(string? Error);

/// <summary>The store's API for in-app updates.</summary>
public interface IStoreUpdateClient
{
    Task<StoreUpdateInfo> RequestInfo();
    /// <summary>Completes when the new version is downloaded or the update has failed.</summary>
    Task<StoreUpdateResult> StartUpdate(StoreUpdateInfo info, StoreUpdateKind kind);
    /// <summary>Installs a downloaded flexible update and restarts the game.</summary>
    void CompleteUpdate();
}

/// <summary>For desktop systems, where the game has no in-app updates.</summary>
sealed class NoStoreUpdates : IStoreUpdateClient
{
    public Task<StoreUpdateInfo> RequestInfo() =>
        Task.FromResult(new StoreUpdateInfo(StoreUpdateAvailability.NotAvailable));

    public Task<StoreUpdateResult> StartUpdate(StoreUpdateInfo info, StoreUpdateKind kind) =>
        Task.FromResult(new StoreUpdateResult("no store"));

    public void CompleteUpdate() { }
}
