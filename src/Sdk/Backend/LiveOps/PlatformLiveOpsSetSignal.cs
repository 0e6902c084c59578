namespace Zorvane.Scripts.Installers.Signals;

/// <summary>The live-ops service is ready for requests.</summary>
public readonly record struct PlatformLiveOpsSetSignal;
