using System.Numerics;

namespace Zorvane.Engine;

/// <summary>
/// Converts between world positions, viewport pixels (from the lower left corner) and relative viewport positions (0 to
/// 1).
/// </summary>
public sealed class Camera : Component
{
    static Camera? main;
    static long searchedVersion = -1;

    static Camera() => Statics.OnReset(static () =>
    {
        main = null;
        searchedVersion = -1;
    });

    /// <summary>An active camera in the scene, or null if there is none.</summary>
    public static Camera? Main
    {
        get
        {
            if (main is { IsActiveAndEnabled: true }) return main;
            if (searchedVersion == Scene.HierarchyVersion) return null;

            searchedVersion = Scene.HierarchyVersion;
            main = Scene.FindAll<Camera>().Find(static camera => camera.IsActiveAndEnabled);
            return main;
        }
    }

    static float PixelsPerUnit => Screen.Height / Screen.WorldHeight;

    public Vector3 ToScreen(Vector3 world) =>
        new(world.X * PixelsPerUnit + Screen.Width / 2f, world.Y * PixelsPerUnit + Screen.Height / 2f, world.Z);

    public Vector3 FromScreen(Vector3 pixel) =>
        new((pixel.X - Screen.Width / 2f) / PixelsPerUnit, (pixel.Y - Screen.Height / 2f) / PixelsPerUnit, pixel.Z);

    public Vector3 ToViewport(Vector3 world) => ToScreen(world) / new Vector3(Screen.Width, Screen.Height, 1);

    public Vector3 FromViewport(Vector3 point) => FromScreen(point * new Vector3(Screen.Width, Screen.Height, 1));

    protected internal override void OnEnabled() => searchedVersion = -1;
    protected internal override void OnDisabled() => searchedVersion = -1;
}
