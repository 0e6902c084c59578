namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Says which installer puts the steps together that follow a game.</summary>
public interface IEndGameFlowInstallerProvider
{
    Type GetInstallerType();
}
