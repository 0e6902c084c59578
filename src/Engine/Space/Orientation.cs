namespace Zorvane.Engine;

/// <summary>How a screen is held, or several such ways.</summary>
[Flags]
public enum Orientation { Undetermined, Portrait = 1, PortraitUpsideDown = 2, LandscapeLeft = 4, LandscapeRight = 8, Automatic = 16 }
