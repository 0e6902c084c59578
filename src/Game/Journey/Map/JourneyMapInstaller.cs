namespace Zorvane.Scripts.Installers;

/// <summary>Installs the texts of the journey's map.</summary>
public sealed class JourneyMapInstaller : AreaInstaller
{
    public override void RegisterResources() => LoadTexts("JourneyMap");
}
