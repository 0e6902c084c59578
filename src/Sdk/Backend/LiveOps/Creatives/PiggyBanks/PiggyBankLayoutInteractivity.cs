/*
 * Turns interactions with a piggy bank's elements into triggers that carry the id of the creative,
 * which PiggyBankModelCompiler sets to the bank's id. Interact chooses the trigger by element type
 * and ignores other types. Opt-ins are sent once per element name, but breaks are sent on every
 * call.
 */
namespace Corvantis.LiveOps;

/// <summary>Reports to the service when the player opts in to a piggy bank, and when they have broken it.</summary>
public sealed class PiggyBankLayoutInteractivity(CreativeModel model, ITriggersFacade triggers, ILiveOpsLogger logger)
    : ILayoutInteractivity
{
    const string Tag = "[QRVLiveOps][LayoutInteractivity][PiggyBank]";

    /// <summary>
    /// Lives as long as this object, so a new instance reports an opt-in again.
    /// </summary>
    readonly HashSet<string> optedInElements = [];

    public void Interact(string layoutComponentInternalName, ElementTypeManifest elementTypeManifest)
    {
        switch (elementTypeManifest)
        {
            case ElementTypeManifest.PiggyBankContainer:
                ReportOptIn(layoutComponentInternalName);
                break;
            case ElementTypeManifest.PiggyOfferContainer:
                ReportBreak(layoutComponentInternalName);
                break;
        }
    }

    void ReportOptIn(string element)
    {
        // Add returns false for a name already in the set. The name is recorded before the trigger
        // is sent, so a failed send is not repeated by another press.
        var isFirst = optedInElements.Add(element);
        if (!isFirst)
        {
            logger.Log($"{Tag} Ignore Piggy Bank ({element}) opt_in twice interacted.");
            return;
        }

        logger.Log($"{Tag} Piggy Bank ({element}) opt_in interacted.");
        triggers.SendTrigger(new PiggyOptInTrigger(model.Id));
    }

    void ReportBreak(string element)
    {
        triggers.SendTrigger(new PiggyBreakSuccessTrigger(model.Id));
        logger.Log($"{Tag} Piggy bank {element} break success interacted.");
    }
}
