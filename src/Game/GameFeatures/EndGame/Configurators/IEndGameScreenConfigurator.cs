namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Configures one element of the result screen, if the screen has it.</summary>
public interface IEndGameScreenConfigurator
{
    void Configure(EndGameScreen screen, GameFinalResult result);
}

/// <summary>Sets up the play-on button, which lets the player continue a lost game.</summary>
public sealed class PlayOnButtonConfigurator(GameControllerVexo game, PurchaseControllerProvider purchases)
    : IEndGameScreenConfigurator
{
    public void Configure(EndGameScreen screen, GameFinalResult result)
    {
        if (!screen.TryGetPlayOnButton(out var button)) return;

        var screenName = screen.ScreenName();
        var purchaseController = purchases.GetPlayOnPurchaseController(screenName, game.GetState()!);
        button.Initialize(purchaseController, game, screenName);
    }
}
