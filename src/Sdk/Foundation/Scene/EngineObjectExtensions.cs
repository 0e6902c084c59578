namespace Corvantis;

/// <summary>Describes references for the log.</summary>
public static class EngineObjectExtensions
{
    /// <summary>"ok", "dead" for what was destroyed, or "null".</summary>
    public static string GetEngineObjectStatus(this EngineObject? x) => x is null ? "null" : x.Alive() ? "ok" : "dead";
}
