/*
 * Registers player data so that consumers can ask for a plain value, such as the classic game's
 * state, while the saved-value wrappers and SavesManager handle loading.
 */
namespace Zorvane.Scripts.Installers;

/// <summary>Binds the player's saved games, statistics and game history.</summary>
public sealed class StoredGameInstaller : AreaInstaller
{
    public override void InstallBindings()
    {
        Container.Bind<IGameStateSaveFactory>().To<GameStateSaveFactory>().AtStart();
        // The new state has no moves and is not started, so IsActiveState is false until a game
        // begins.
        Container.Bind<ISavedValue<GameStateVexo>>()
            .FromMethod(static request =>
                request.Container.Resolve<IGameStateSaveFactory>().Create(IGameStateSaveFactory.ClassicGameKey, new()))
            .AtStart();
        Container.Bind<GameStateVexo>().FromGetter<ISavedValue<GameStateVexo>>(static saved => saved.Value);
        Container.Bind<ISavedValue<LastGameInfo>>()
            .FromMethod(static _ => new SimpleStorageSavedValue<LastGameInfo>("last_game_info", new()))
            .AsSingle();
        Container.Bind<SavesManager.UserData>().FromMethod(static _ => SavesManager.UserInfo.Value);
        Container.Bind<UserStats>().FromMethod(static _ => SavesManager.StatsInfo.Value);
        // The array becomes allowedGameModes, so AddGameEndRecord ignores games that end in
        // another mode.
        Container.Bind<CompletedGamesHistory>().AsSingle().With(new[] { GameLogic.GameMode.Classic });
    }
}
