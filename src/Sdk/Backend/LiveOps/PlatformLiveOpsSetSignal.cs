namespace Zorvane.Scripts.Installers.Signals;

/// <summary>Signals that the live-ops service has become available.</summary>
public readonly record struct PlatformLiveOpsSetSignal;
