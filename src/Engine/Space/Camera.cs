namespace Zorvane.Engine;

/// <summary>
/// Marks a scene as visible to the player. A camera has no settings, because the viewport always shows the same part of
/// the world.
/// </summary>
public sealed class Camera : Component
{
    static Camera? main;
    /// <summary>The version of the hierarchy at the last search, or -1 if a camera has been switched since.</summary>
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

    protected internal override void OnEnabled() => searchedVersion = -1;
    protected internal override void OnDisabled() => searchedVersion = -1;
}
