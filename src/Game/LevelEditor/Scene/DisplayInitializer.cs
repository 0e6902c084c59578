namespace Zorvane.Scripts.LevelEditor;

/// <summary>Sets the frame rate and the window size of the editor.</summary>
public sealed class DisplayInitializer : IInitializable
{
    const int TargetFramerate = 30;
    const int TargetWidth = 1920;
    const int TargetHeight = 1080;

    public void Initialize()
    {
        App.FrameRate = TargetFramerate;
        App.SetWindowSize(TargetWidth, TargetHeight);
    }
}
