namespace Corvantis.LiveOps;

/// <summary>Where named moments of the player's life go; the service may answer them with creatives.</summary>
public interface ITriggersFacade
{
    TriggerRequest SendTrigger(string trigger, Dictionary<string, object?>? arguments = null);
    TriggerRequest SendTrigger(BaseTrigger trigger) => SendTrigger(trigger.Name, trigger.Arguments);
}
