namespace Zorvane.Scripts.Installers;

/// <summary>Lets a feature add its own bindings to the container of every game.</summary>
public interface ICustomGameplayInstaller
{
    void Install(Container container);
}
