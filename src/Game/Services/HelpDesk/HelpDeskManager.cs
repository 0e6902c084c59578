namespace Corvantis.HelpDesk;

/// <summary>The way to the support team.</summary>
public static class HelpDeskManager
{
    static HelpDeskManager() => Zorvane.Engine.Statics.OnReset(static () => HelpDeskDataProvider = null);

    public static BaseHelpDeskDataProvider? HelpDeskDataProvider { get; set; }
}
