namespace Zorvane.Scripts.Game;

/// <summary>What every board does with the tiles that are put on it.</summary>
public sealed class TilePlacementProcessorsInstaller : Installer
{
    public override void InstallBindings() =>
        Container.Bind<ITilePlacementProcessor>().To<MultiCollect2X2TilePlacementProcessor>().AsSingle();
}
