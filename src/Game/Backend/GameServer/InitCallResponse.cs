namespace Corvantis.GameServer;

/// <summary>The answer to the start-up call.</summary>
public sealed class InitCallResponse
{
    public Dictionary<string, object?> Settings = [];
    public bool Debug;
}
