/// <summary>Stands in for the flight of earned coins into the wallet when a game opens: there are no coins.</summary>
public sealed class GameScreenRewardAssistant : Component
{
    public Task TryAwardRewards(GameRewardsController gameRewardsController, GameLogic.GameMode gameMode) => Task.CompletedTask;
}
