namespace Zorvane.BundleObject;

/// <summary>Marks the decorations of a journey's map.</summary>
public class ImageParallax : Component;
