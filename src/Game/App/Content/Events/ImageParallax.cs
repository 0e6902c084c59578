namespace Zorvane.BundleObject;

/// <summary>Marks a decoration of the journey map.</summary>
public class ImageParallax : Component;
