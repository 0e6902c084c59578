namespace Zorvane.BundleObject;

/// <summary>Marks a decoration on the journey map.</summary>
public class ImageParallax : Component;
