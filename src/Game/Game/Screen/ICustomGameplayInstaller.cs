namespace Zorvane.Scripts.Installers;

/// <summary>Adds what a feature needs in every game.</summary>
public interface ICustomGameplayInstaller
{
    void Install(Container container);
}
