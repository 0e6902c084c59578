namespace Corvantis.LiveOps;

/// <summary>Sends triggers (named game events) to the service, which may respond with creatives.</summary>
public interface ITriggersFacade
{
    TriggerRequest SendTrigger(string trigger, Dictionary<string, object?>? arguments = null);
    TriggerRequest SendTrigger(BaseTrigger trigger) => SendTrigger(trigger.Name, trigger.Arguments);
}
