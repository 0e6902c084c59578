namespace Zorvane.Scripts.LevelEditor;

/// <summary>Gives the editor a wide window.</summary>
public sealed class DisplayInitializer : IInitializable
{
    const int TargetFramerate = 30, TargetWidth = 1920, TargetHeight = 1080;

    public void Initialize()
    {
        App.FrameRate = TargetFramerate;
        App.SetWindowSize(TargetWidth, TargetHeight);
    }
}
