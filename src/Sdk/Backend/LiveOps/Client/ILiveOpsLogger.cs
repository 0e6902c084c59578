namespace Corvantis.LiveOps;

/// <summary>
/// The log of the live-ops client. Errors are always written, other messages only if <see cref="Enabled"/> is true.
/// </summary>
public interface ILiveOpsLogger
{
    bool Enabled { get; set; }
    void Log(string message);
    void LogError(string message);
}
