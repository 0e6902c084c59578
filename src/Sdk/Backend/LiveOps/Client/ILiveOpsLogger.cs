namespace Corvantis.LiveOps;

/// <summary>Where the live-ops client writes: errors always, the rest only for testers.</summary>
public interface ILiveOpsLogger
{
    bool Enabled { get; set; }
    void Log(string message);
    void LogError(string message);
}
