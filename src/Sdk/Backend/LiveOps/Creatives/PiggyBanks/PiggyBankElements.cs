namespace Corvantis.LiveOps;

/// <summary>Shows the state of the player's piggy bank, such as how full it is.</summary>
public sealed class PiggyBankContainerComponent : BaseLiveOpsPopupElementComponent<OptInPiggyBankContainerLayoutValue>
{
    public override ElementTypeManifest ElementTypeManifest => ElementTypeManifest.PiggyBankContainer;

    /// <summary>Called when the player opts in to fill the piggy bank.</summary>
    public void OnOptInPiggyBankUI() => Interact();

    protected override void PopulateInternal(
        OptInPiggyBankContainerLayoutValue value, ILiveOpsProcessDelegate processDelegate) =>
        ElementPart<OptInPiggyBankContainerLayoutValue>.PopulateAll(Object, value, processDelegate);
}

/// <summary>Sells the content of the piggy bank.</summary>
public sealed class PiggyOfferContainerComponent : PurchaseElementComponent<PiggyOfferContainerLayoutValue>
{
    public override ElementTypeManifest ElementTypeManifest => ElementTypeManifest.PiggyOfferContainer;
}
