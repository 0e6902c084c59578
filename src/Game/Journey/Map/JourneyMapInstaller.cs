namespace Zorvane.Scripts.Installers;

/// <summary>The map on which the player walks from level to level.</summary>
public sealed class JourneyMapInstaller : AreaInstaller
{
    public override void RegisterResources() => LoadTexts("JourneyMap");
}
