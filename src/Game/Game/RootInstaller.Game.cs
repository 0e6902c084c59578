using Zorvane.Scripts.Configs;
using Zorvane.Scripts.Game;
using Zorvane.Scripts.Helpers;

public sealed partial class RootInstaller
{
    void BindGame()
    {
        Container.Bind<IGameStateSaveFactory>().To<GameStateSaveFactory>().AtStart();
        Container.Bind<ISavedValue<GameStateVexo>>()
            .FromMethod(static request => request.Container.Resolve<IGameStateSaveFactory>().Create(IGameStateSaveFactory.ClassicGameKey, new()))
            .AtStart();
        Container.Bind<GameStateVexo>().FromGetter<ISavedValue<GameStateVexo>>(static saved => saved.Value);
        Container.Bind<GameControllerWrapper>().AsSingle();
        Container.Bind<GameLevelStatsManager>().FromMethod(static _ => GameLevelStatsManager.Instance).AsSingle();
        Container.Bind<IAllShapesPlaceableRuleConfig>().To<AllShapesPlaceableRuleConfig>().AsSingle();
        Container.BindInterfaces<ZorvaneTutorialManager>().AsSingle();
    }
}
