namespace Corvantis.LiveOps;

/// <summary>Sends triggers, which are named events in the game, to the service. It may respond to them with creatives.</summary>
public interface ITriggersFacade
{
    TriggerRequest SendTrigger(string trigger, Dictionary<string, object?>? arguments = null);
    TriggerRequest SendTrigger(BaseTrigger trigger) => SendTrigger(trigger.Name, trigger.Arguments);
}
