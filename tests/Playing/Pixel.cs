using System.Numerics;

namespace Zorvane.Playing;

/// <summary>Converts positions in the scene to pixels on the screen.</summary>
public static class Pixel
{
    public static Vector2 Of(Vector3 position) => Screen.ToPixel(position);
    public static Vector2 Of(Rectangle rectangle) => Of(rectangle.WorldCenter);
}
