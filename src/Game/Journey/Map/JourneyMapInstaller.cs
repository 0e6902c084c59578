namespace Zorvane.Scripts.Installers;

/// <summary>Installs the journey map's texts.</summary>
public sealed class JourneyMapInstaller : AreaInstaller
{
    public override void RegisterResources() => LoadTexts("JourneyMap");
}
