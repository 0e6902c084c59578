namespace Zorvane.Scripts.Managers;

/// <summary>Sells what the live-ops shop offers.</summary>
public sealed class LiveOpsInApps : InApps3;
