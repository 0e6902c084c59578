using Zorvane.Engine;

namespace Zorvane.Scripts.Game;

/// <summary>Sees every tile view that is put on the board.</summary>
public interface ITilePlacementProcessor
{
    void Process(FieldController fieldController, BaseTile tile, Coord placementCoordinates);
}

public sealed class TilePlacementProcessorsInstaller : Installer
{
    public override void InstallBindings() => Container.Bind<ITilePlacementProcessor>().To<MultiCollect2X2TilePlacementProcessor>().AsSingle();
}
