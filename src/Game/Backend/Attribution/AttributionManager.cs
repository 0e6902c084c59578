namespace Corvantis;

/// <summary>Tells where an install came from.</summary>
public sealed class AttributionManager;
