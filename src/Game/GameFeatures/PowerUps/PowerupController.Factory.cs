namespace Zorvane.Scripts.Game;

public sealed partial class PowerupController
{
    /// <summary>Creates the controller of a power-up, with the button, image and logic for its type.</summary>
    public sealed class Factory(
        Container container, GameControllerVexo game, PowerupButtonsContainer buttons, IReadOnlyList<IPowerupLogic> logics,
        PowerUpsInFront front, IPowerupManager powerups, PurchaseControllerProvider purchases, LazyInject<DisposableAdStateListener> ads)
    {
        public PowerupController Create(PowerupTypeWrapper type)
        {
            buttons.SetContainerAsAvailable(type.UiType);
            var button = buttons.GetButton(type.UiType);
            IPowerUpDraggableImage image = type.UiType switch
            {
                PowerUpType.SingleTile => front.singleTile,
                PowerUpType.Cannon => front.cannon,
                _ => front.arrow,
            };
            return container.Create<PowerupController>(
                type, logics.First(logic => logic.Type == type.UiType), image,
                CreateButtonView(button), CreatePurchaseHelper(type, button));
        }

        BasePowerupPurchasableHelper CreateButtonView(PowerUpButtonStates button) => powerups.Config.PurchaseType() == PurchaseType.Coins
            ? new PowerupPurchasableCoins(button)
            : new PowerupPurchasableAds(button, ads.Value!, powerups.Config.AdType());

        IPowerupPurchaseHelper CreatePurchaseHelper(PowerupTypeWrapper type, PowerUpButtonStates button) =>
            powerups.Config.PurchaseType() switch
            {
                PurchaseType.Coins => container.Create<PowerupPurchaseCoinsHelper>(
                    type, button, powerups.Config.GetPowerupConfig(type.Key), game.GameLogicProvider.GetLevelId()),
                PurchaseType.Ad => new PowerupPurchaseAdHelper(
                    purchases.GetPowerupPurchaseController("powerup_purchase", type.RewardType, 0, ScreenNames.GameScreen)),
                _ => new PowerupPurchaseHelperNotDefined(),
            };
    }
}
