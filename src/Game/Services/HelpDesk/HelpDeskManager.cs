namespace Corvantis.HelpDesk;

/// <summary>Stands in for the way to the support team: it only keeps who supplies the facts for a ticket.</summary>
public static class HelpDeskManager
{
    static HelpDeskManager() => Zorvane.Engine.Statics.OnReset(static () => HelpDeskDataProvider = null);

    public static BaseHelpDeskDataProvider? HelpDeskDataProvider { get; set; }
}
