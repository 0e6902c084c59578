namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>The art of the gems, one for each month.</summary>
public sealed class GemsConfig : Asset;
