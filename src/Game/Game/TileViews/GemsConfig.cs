namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>Stands in for the art of gems, one for each month, that an event may bring: it has none, and all gems look as shipped.</summary>
public sealed class GemsConfig : Asset;
