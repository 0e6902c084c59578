namespace Zorvane.Scripts.LevelEditor;

/// <summary>Everything through which the level editor reaches its levels: the game server, or files on this computer.</summary>
public sealed class DataLayerInstaller : Installer
{
    static DataLayerInstaller() => Statics.OnReset(static () => UseRemoteEnvironment = true);

    /// <summary>Whether levels are kept by the game server; read once, when the editor starts.</summary>
    public static bool UseRemoteEnvironment { get; set; } = true;

    public override void InstallBindings() { }
}
