namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Provides the type of the installer that binds the end-of-game steps.</summary>
public interface IEndGameFlowInstallerProvider
{
    Type GetInstallerType();
}
