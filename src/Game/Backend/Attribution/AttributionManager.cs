namespace Corvantis;

/// <summary>Stands in for the service that tells where an install came from.</summary>
public sealed class AttributionManager;
