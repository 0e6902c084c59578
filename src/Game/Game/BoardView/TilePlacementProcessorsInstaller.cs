namespace Zorvane.Scripts.Game;

/// <summary>Binds the tile placement processors that every board uses.</summary>
public sealed class TilePlacementProcessorsInstaller : Installer
{
    public override void InstallBindings() =>
        Container.Bind<ITilePlacementProcessor>().To<MultiCollect2X2TilePlacementProcessor>().AsSingle();
}
