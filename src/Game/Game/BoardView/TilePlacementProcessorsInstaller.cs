namespace Zorvane.Scripts.Game;

/// <summary>Binds the tile placement processors used by every board.</summary>
public sealed class TilePlacementProcessorsInstaller : Installer
{
    public override void InstallBindings() =>
        Container.Bind<ITilePlacementProcessor>().To<MultiCollect2X2TilePlacementProcessor>().AsSingle();
}
