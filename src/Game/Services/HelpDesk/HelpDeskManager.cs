namespace Corvantis.HelpDesk;

/// <summary>The way to the support team.</summary>
public static class HelpDeskManager
{
    static HelpDeskManager() => Zorvane.Engine.Statics.OnReset(static () => DataProvider = null);

    public static BaseHelpDeskDataProvider? DataProvider { get; set; }
}
