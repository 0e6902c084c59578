using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.Minigames;

/// <summary>The save data of the minigames.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class MinigameData
{
    /// <summary>The number of times the player has opened a minigame.</summary>
    [JsonProperty] public long MinigameEntries { get; set; }
    /// <summary>Whether the player has seen the badge for the minigames.</summary>
    [JsonProperty] public bool WasNotificationBadgeDisplayed { get; set; }
}

/// <summary>Opens minigames.</summary>
public interface IMinigamesManager
{
    void OpenNext();
}

/// <summary>Opens one minigame.</summary>
public interface IMinigameProvider
{
    void OpenGame();
}

/// <inheritdoc cref="IMinigamesManager"/>
public sealed class MinigamesManager(LazyInject<IMinigameProvider> provider, ISavedValue<MinigameData> data)
    : IMinigamesManager
{
    public void OpenNext()
    {
        provider.Value!.OpenGame();
        data.ChangeValue(static data => data.MinigameEntries++);
    }
}

/// <summary>Opens the picture puzzle. An unfinished game is resumed.</summary>
public sealed class MinigameProvider(
    IGameLogicComponentsProvider rules, IGameStateSaveFactory saves, IZorvaneNavigation navigation) : IMinigameProvider
{
    const string Name = "minigame";

    public void OpenGame()
    {
        var state = saves.Create(Name, new());
        rules.Initialize(Name, GameLogic.GameMode.Minigame);
        navigation.PushNewGameWithoutAD(new()
        {
            State = state,
            Info = new(rules, GameLogic.ScoreMode.ShapeFill, bestLevelDataProvider: null),
            ScreenName = ScreenNames.GameScreen,
            NewGame = state.Value is not { HasGameStarted: true },
            SkipPopups = true,
            ForceRestrictShowPopupGameStart = true,
        });
    }
}
