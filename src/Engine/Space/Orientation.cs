namespace Zorvane.Engine;

/// <summary>How a device is held. The values can be combined.</summary>
[Flags]
public enum Orientation
{
    Undetermined,
    Portrait = 1,
    PortraitUpsideDown = 2,
    LandscapeLeft = 4,
    LandscapeRight = 8,
}
