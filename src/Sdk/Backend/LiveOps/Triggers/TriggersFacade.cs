/*
 * Queues each trigger with its arguments as JSON text and returns without awaiting the service's
 * acceptance.
 */
namespace Corvantis.LiveOps;

/// <summary>Queues triggers and starts sending them.</summary>
public sealed class TriggersFacade(
    TriggerRequestHandler requestHandler,
    LiveOpsUser user,
    ILiveOpsLogger logger) : ITriggersFacade
{
    public TriggerRequest SendTrigger(string trigger, Dictionary<string, object?>? arguments = null)
    {
        var text = JSON.Serialize(arguments ?? []);
        logger.Log($"[QRVLiveOps] Trigger \"{trigger}\" -> {text}");
        var request = user.AddTrigger(new(trigger, text));
        // Comes after queuing, because a sender that finds the queue empty stops.
        requestHandler.Invoke();
        return request;
    }
}
