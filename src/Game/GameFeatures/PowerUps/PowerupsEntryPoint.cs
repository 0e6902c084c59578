/*
 * Decides at late init whether the game has power-ups, and if so creates and initializes a
 * controller for each known key in the config. The bar and the factory are lazy, and their values
 * are only read past that check, so a game without power-ups doesn't create them here.
 */
namespace Zorvane.Scripts.Game;

/// <summary>Sets up the power-ups of a game, if it has any.</summary>
public sealed class PowerupsEntryPoint(
    IPowerupManager powerups,
    GameScreen screen,
    GameControllerVexo game,
    LazyInject<PowerUpsContainerView> bar,
    LazyInject<PowerupController.Factory> factory,
    GameCycleEvents cycle) : IGameControllerLateInitAction, IDisposable
{
    readonly List<PowerupController> controllers = [];

    public void OnLateInit()
    {
        // Comes first, because the check and the factory both read the applied config.
        powerups.ApplyLatestConfig();
        if (!ShouldActivatePowerups()) return;

        foreach (var key in powerups.Config.Powerups!.Keys)
        {
            if (PowerupTypeWrapper.Find(key) is { } type) controllers.Add(factory.Value!.Create(type));
            else ZorvaneLogger.LogError($"Skipped the unknown power-up \"{key}\"");
        }
        foreach (var controller in controllers) controller.Initialize();

        bar.Value!.ShowPowerUpButtons();
        cycle.GameStarted += HandleGameStarted;
    }

    /// <summary>
    /// Also works if nothing was set up: the list is then empty, and removing an unsubscribed
    /// handler does nothing.
    /// </summary>
    public void Dispose()
    {
        cycle.GameStarted -= HandleGameStarted;
        foreach (var controller in controllers) controller.Dispose();
    }

    /// <summary>Makes sure that the bar is visible once the game has started.</summary>
    void HandleGameStarted(IGameLogicComponentsProvider logic) => bar.Value!.ShowPowerUpButtons();

    /// <summary>
    /// The last condition rules out null as well as an empty dictionary, which OnLateInit relies on
    /// when it reads the keys.
    /// </summary>
    bool ShouldActivatePowerups() =>
        !screen.Intent.Tutorial
        && powerups.Config.IsModeEnabled(game.CurrentGameMode)
        && powerups.Config.Powerups is { Count: > 0 };
}
