/*
 * Reads the activation events from a config resource, fills in their levels' figure sets and
 * returns those that isAllowed accepts, in the order of the resource. The returned events are the
 * loaded objects themselves, marked as baked in. A missing or empty list gives an empty result,
 * never null.
 */
namespace Zorvane.Scripts.Configs;

/// <summary>Loads the activation events (events for new players) that ship with the game.</summary>
/// <param name="isAllowed">Returns whether the player is eligible for an event.</param>
public sealed class BakedInProgressionEventConfigLoader(
    IResourcesConfigProvider<ZorvaneProgressionEvent> resources, Func<ProgressionEvent, bool> isAllowed)
{
    const string BakedInActivationEventConfigFileName = "activation_events";

    public List<ProgressionEvent> LoadBakedInActivationEvents()
    {
        if (resources.GetConfig(BakedInActivationEventConfigFileName).Events is not { Count: > 0 } events)
        {
            Log("The list of baked in events is null or doesn't contains any Activation Events.");
            return [];
        }

        // These events come straight from resources and do not pass through OnDataLoaded, so their
        // levels have to be completed here.
        LevelBanksConfigLoader.Complete(events);
        List<ProgressionEvent> allowed = [];
        foreach (var journey in events)
        {
            if (isAllowed(journey))
            {
                journey.Config.IsBakedIn = true;
                allowed.Add(journey);
            }
            else Log($"Baked event {journey.Id} is not allowed by cohort day activation rule.");
        }

        Log(allowed.Count == 0
            ? "No baked activation events are allowed by cohort day activation rule."
            : $"Loaded {allowed.Count} baked in Activation Events.");
        return allowed;
    }

    static void Log(string line) => ZorvaneLogger.Log(line, ZorvaneLogger.Context.ProgressionEvents);
}
