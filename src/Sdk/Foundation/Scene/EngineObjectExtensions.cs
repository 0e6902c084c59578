namespace Corvantis;

/// <summary>Describes the state of engine objects.</summary>
public static class EngineObjectExtensions
{
    /// <summary>Returns "ok", "dead" for a destroyed object, or "null".</summary>
    public static string GetEngineObjectStatus(this EngineObject? x)
    {
        if (x is null) return "null";
        return x.Alive() ? "ok" : "dead";
    }
}
