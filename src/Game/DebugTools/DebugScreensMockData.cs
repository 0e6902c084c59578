/*
 * Builds the intents that let testers open screens without going through the normal game flow. The
 * tutorial methods resolve live objects from the scene's container, so they need a loaded scene,
 * while the debug page and the shop are made from fixed sample values. The shop's data is linked
 * by IDs across several objects, which have to stay consistent.
 */
using Corvantis.LiveOps;

namespace Zorvane.Scripts.DebugTools;

/// <summary>Creates sample intents for <see cref="DebugNavigationOpenScreen"/>.</summary>
public static class DebugScreensMockData
{
    const string Source = ScreenNames.DebugScreen;
    const float MaxWaitSeconds = 3;

    /// <summary>Creates an intent that contains all tutorial cards.</summary>
    public static TutorialIntent TutorialSequenceIntent(TutorialCard.TutorialCardButtons buttonsState)
    {
        var tutorial = Scene.Container.Resolve<ISettingsManager>().Tutorial.Value;
        var cards = tutorial.Config.Select(static card => card.Key).ToHashSet();
        return new(Source, cards, buttonsState, OnClose: null, ShowBasicPopupSequence: false);
    }

    /// <summary>
    /// Creates an intent that points at the missions tab. Waits for the tab, which may appear later than the lobby.
    /// </summary>
    public static async Task<OnboardingTutorialScreenIntent> OnboardingTutorialIntent()
    {
        // The wait ends once the target is registered and is limited by MaxWaitSeconds. If the
        // lookup then finds no target, the intent gets a null rectangle instead of the method
        // failing here.
        var targets = Scene.Container.Resolve<TutorialTargetsManager>();
        var missions = ZorvaneTutorialManager.MissionsFtueOnboardingTutorialKey;
        await TaskUtils.WaitUntil(() => targets.HasTutorialTarget(missions), MaxWaitSeconds);
        return new(targets.GetTargetByKey(missions)?.Rectangle, Source, BottomArrow: true);
    }

    /// <summary>Creates a page with most types of rows.</summary>
    public static DebugScreenIntent DebugScreenIntent()
    {
        // Both lambdas of the "Force enable PlayOn" toggle capture this variable, so the toggle
        // remembers its state as long as the intent lives. A new intent starts with it on again.
        // The toggle below it ignores changes and stays off, which shows how a row behaves when
        // its setter has no effect.
        var isOn = true;
        return new("Rows",
        [
            DebugItem.Heading("Values"),
            DebugItem.Readout("Install ID", "6f1c0a52-94e1-4c0b-9a3e-3f27a1d0c8be", isPublic: true),
            DebugItem.Integer("Coins", 250, static _ => { }, isPublic: true),
            DebugItem.Float("Time Scale", 1.5f, static _ => { }, isPublic: true),
            DebugItem.String("Set custom text to preview native", "Hello", static _ => { }, isPublic: true),
            DebugItem.Space(isPublic: true),
            DebugItem.Action("Open bonus level", static () => { }, isPublic: true),
            DebugItem.Action("SDK Server", "Production", static () => { }, isPublic: true),
            DebugItem.Toggle("Force enable PlayOn", () => isOn, on => isOn = on, isPublic: true),
            DebugItem.Toggle("Cannot be turned on", static () => false, static _ => { }, isPublic: true),
            new() { Title = "A heading that is longer than most of those in the menu", Public = true },
            DebugItem.FloatSlider("Volume", 0.4f, 0, 1, static _ => { }),
        ]);
    }

    /// <summary>Creates a shop with sample items that cannot be bought, or one that is offline.</summary>
    public static ShopScreenIntent ShopScreenIntent(bool online, int itemsCount)
    {
        // The IDs tie the sample together: the shop item refers to the product by Id, and its
        // price refers to it by StoreId. Change them here, as the other objects copy them from the
        // product.
        var product = new Product
        {
            Id = "prod_id",
            StoreId = "store_id",
            Rewards = [new() { RewardType = Reward.TypeCoins, Quantity = 100 }],
        };
        var store = new MockInApps(online);
        store.SetCatalog([product]);

        var shopItem = new ShopItem
        {
            PriceType = PriceType.PriceReal,
            ProductId = product.Id,
            IntentJWT = "test",
            Price = new() { StoreProductId = product.StoreId },
        };
        var metadata = new StoreMetadata("price", 0, "TST", "title", "description");
        var item = new ShopItemWrapper(shopItem, product, metadata, SaleMetadata: null);
        // ShopItems repeats one and the same wrapper, so a count of 3 gives three identical
        // entries that share an instance. A count of 0 gives an empty shop, and a negative one
        // throws.
        var service = new MockShopScreenIAPService
        {
            InApps = store,
            LiveOpsShopConfigRef = "liveOpsShopConfigRef",
            ShopItems = Enumerable.Repeat(item, itemsCount),
        };
        return new(service, Source, GameType: "Journey");
    }
}
