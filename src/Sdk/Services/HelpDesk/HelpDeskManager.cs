namespace Corvantis.HelpDesk;

/// <summary>Leads the player to answers and to the support team, who learn with every message what they need to know of him.</summary>
public static class HelpDeskManager
{
    internal const string Tag = "[QRV][Zendesk]";

    static SupportPanel? panel;

    static HelpDeskManager() => Statics.OnReset(static () =>
    {
        panel = null;
        IsHelpDeskOpen = false;
        (HelpDeskDataProvider, HelpDeskAnalyticsDelegate) = (new BaseHelpDeskDataProvider(), new HelpDeskDefaultAnalyticsDelegate());
    });

    /// <summary>Fields of a ticket that the support team fills in itself.</summary>
    public static IReadOnlySet<string> IgnoredFields { get; } =
        new HashSet<string> { "Subject", "Description", "Status", "Type", "Priority", "Group", "Assignee", "Title", "Category" };

    public static IHelpDeskDataProvider HelpDeskDataProvider { get; set; } = new BaseHelpDeskDataProvider();
    public static IHelpDeskAnalyticsDelegate HelpDeskAnalyticsDelegate { get; set; } = new HelpDeskDefaultAnalyticsDelegate();

    /// <summary>True until the help desk is closed. The screens of the game count as covered meanwhile.</summary>
    public static bool IsHelpDeskOpen { get; private set; }

    /// <summary>Shows the answers to frequent questions.</summary>
    public static void OpenHelpCenter() => Open().OpenHelpCenter();

    /// <summary>Lets the player write to the support team.</summary>
    public static void OpenSupport() => Open().OpenRequest();

    /// <summary>Forgets who the player said he is.</summary>
    public static void DeleteUserInfo()
    {
        if (panel.Alive()) panel.ForgetUser();
    }

    /// <summary>What a ticket carries, by the numbers of its fields.</summary>
    public static Dictionary<long, string> ParseCustomFields(IReadOnlyDictionary<string, string> fields)
    {
        Dictionary<long, string> known = [];
        foreach (var (name, id) in HelpDeskField.All)
            if (IgnoredFields.Contains(name)) continue;
            else if (fields.TryGetValue(name, out var value)) known[id] = value;
            else Logger.LogWarning($"{Tag} Can't find field '{name}' in customFields dictionary'. Please check field name!");
        return known;
    }

    static SupportPanel Open()
    {
        if (panel.Alive()) panel.Close();
        var opened = panel = NavigationScreen.Main.Push<SupportPanel>(animated: true);
        IsHelpDeskOpen = true;
        opened.RequestFormOpened += () => IntroducePlayer(opened);
        opened.CloseTask.AppendCallback(() =>
        {
            if (opened == panel) (panel, IsHelpDeskOpen) = (null, false);
        });
        return opened;
    }

    static void IntroducePlayer(SupportPanel form)
    {
        if (!form.IsUserAuthenticated && HelpDeskDataProvider.GetUserCredentials() is { UserName: not "", UserEmail: not "" } user)
            form.SetCredentials(user);
        form.SetInvisibleFields(ParseCustomFields(HelpDeskDataProvider.GetFields()));
    }
}
