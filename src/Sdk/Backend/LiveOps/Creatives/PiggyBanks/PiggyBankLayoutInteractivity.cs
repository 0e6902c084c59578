namespace Corvantis.LiveOps;

/// <summary>Reports to the service when the player opts in to a piggy bank, and when they have broken it.</summary>
public sealed class PiggyBankLayoutInteractivity(CreativeModel model, ITriggersFacade triggers, ILiveOpsLogger logger)
    : ILayoutInteractivity
{
    const string Tag = "[QRVLiveOps][LayoutInteractivity][PiggyBank]";

    readonly HashSet<string> optedInElements = [];

    public void Interact(string layoutComponentInternalName, ElementTypeManifest elementTypeManifest)
    {
        switch (elementTypeManifest)
        {
            case ElementTypeManifest.PiggyBankContainer when !optedInElements.Add(layoutComponentInternalName):
                logger.Log($"{Tag} Ignore Piggy Bank ({layoutComponentInternalName}) opt_in twice interacted.");
                break;
            case ElementTypeManifest.PiggyBankContainer:
                logger.Log($"{Tag} Piggy Bank ({layoutComponentInternalName}) opt_in interacted.");
                triggers.SendTrigger(new PiggyOptInTrigger(model.Id));
                break;
            case ElementTypeManifest.PiggyOfferContainer:
                triggers.SendTrigger(new PiggyBreakSuccessTrigger(model.Id));
                logger.Log($"{Tag} Piggy bank {layoutComponentInternalName} break success interacted.");
                break;
        }
    }
}
