/*
 * Assembles a PowerupController from parts that depend on the power-up and on the purchase type in
 * the config. The UI type selects the button, the image and the logic, while the purchase type
 * selects the button view and the purchase helper. The config is read during Create, so the latest
 * one must be applied before. The caller still has to initialize the new controller and dispose of
 * it.
 */
namespace Zorvane.Scripts.Game;

public sealed partial class PowerupController
{
    /// <summary>Creates the controller of a power-up, with the button, image and logic for its type.</summary>
    public sealed class Factory(
        Container container,
        GameControllerVexo game,
        PowerupButtonsContainer buttons,
        IReadOnlyList<IPowerupLogic> logics,
        PowerUpsInFront front,
        IPowerupManager powerups,
        PurchaseControllerProvider purchases,
        LazyInject<DisposableAdStateListener> ads)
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
            // Throws if no logic is registered for the type, so a new power-up needs a binding in
            // the installer too.
            var logic = logics.First(candidate => candidate.Type == type.UiType);
            var buttonView = CreateButtonView(button);
            var purchaseHelper = CreatePurchaseHelper(type, button);
            // Passes only the parts chosen here. The container supplies the other constructor
            // parameters, such as the economy and the preview panel.
            return container.Create<PowerupController>(type, logic, image, buttonView, purchaseHelper);
        }

        /// <summary>
        /// Every type except coins gets the ad view. The ad listener is lazy, so with coins it
        /// isn't requested here.
        /// </summary>
        BasePowerupPurchasableHelper CreateButtonView(PowerUpButtonStates button) =>
            powerups.Config.PurchaseType() == PurchaseType.Coins
                ? new PowerupPurchasableCoins(button)
                : new PowerupPurchasableAds(button, ads.Value!, powerups.Config.AdType());

        /// <summary>
        /// Unlike the view, the helper has a separate case for a purchase type that is neither
        /// coins nor ads.
        /// </summary>
        IPowerupPurchaseHelper CreatePurchaseHelper(PowerupTypeWrapper type, PowerUpButtonStates button) =>
            powerups.Config.PurchaseType() switch
            {
                PurchaseType.Coins => CreateCoinsHelper(type, button),
                PurchaseType.Ad => CreateAdHelper(type),
                _ => new PowerupPurchaseHelperNotDefined(),
            };

        PowerupPurchaseCoinsHelper CreateCoinsHelper(PowerupTypeWrapper type, PowerUpButtonStates button)
        {
            var config = powerups.Config.GetPowerupConfig(type.Key);
            var levelId = game.GameLogicProvider.GetLevelId();
            return container.Create<PowerupPurchaseCoinsHelper>(type, button, config, levelId);
        }

        PowerupPurchaseAdHelper CreateAdHelper(PowerupTypeWrapper type)
        {
            var purchaseController = purchases.GetPowerupPurchaseController(
                "powerup_purchase", type.RewardType, purchasesSoFar: 0, ScreenNames.GameScreen);
            return new(purchaseController);
        }
    }
}
