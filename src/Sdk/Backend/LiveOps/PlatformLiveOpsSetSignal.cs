namespace Zorvane.Scripts.Installers.Signals;

/// <summary>Signals that the live-ops service is ready for requests.</summary>
public readonly record struct PlatformLiveOpsSetSignal;
