namespace Corvantis.LiveOps;

/// <summary>Sends triggers, which are named game events, to the live-ops service.</summary>
public interface ITriggersFacade
{
    TriggerRequest SendTrigger(string trigger, Dictionary<string, object?>? arguments = null);
    TriggerRequest SendTrigger(BaseTrigger trigger) => SendTrigger(trigger.Name, trigger.Arguments);
}
