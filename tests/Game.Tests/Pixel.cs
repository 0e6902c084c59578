using System.Numerics;

namespace Zorvane.Game.Tests;

/// <summary>Where the pointer has to be to touch something.</summary>
static class Pixel
{
    public static Vector2 Of(Vector3 place) => Camera.Main!.ToScreen(place).AsVector2();
    public static Vector2 Of(Rectangle thing) => Of(thing.WorldMiddle);
}
