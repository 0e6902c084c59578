/*
 * Blocks an outdated game behind a page with a picture, a message and an update button. Build
 * creates the layout, and OnScreenLoading draws the arrow and at once tries to start the store's
 * own update. The button starts the update flow again on request, through the same update manager.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Shown when the installed version is no longer supported. It cannot be closed.</summary>
public sealed class ForceUpdateScreen : BackwardScreen<EmptyIntent>
{
    /// <summary>
    /// Nine rows of nine characters, drawn by BoardPicture as an upward arrow. Keep the rows
    /// equally long when editing.
    /// </summary>
    static readonly string[] arrow =
    [
        "         ",
        "    Y    ",
        "   YYY   ",
        "  YYYYY  ",
        " YYYYYYY ",
        "   GGG   ",
        "   GGG   ",
        "   GGG   ",
        "         ",
    ];

    public BoardPicture picture = null!;
    public SceneObject updateButton = null!;

    IUpdateManager updateManager = null!;

    public override string ScreenName() => ScreenNames.ForceUpdateScreen;

    public static SceneObject Build()
    {
        var root = Page("ForceUpdateScreen").Add(out ForceUpdateScreen screen);
        // Keeps the Android back button from dismissing the page and returning the player to the
        // unsupported version.
        screen.AndroidBackClosesScreen = false;

        var picture = BoardPicture.Build(480).Pin(Align.Center).Get(out screen.picture);
        var pictureCard = Card().With(picture).Size(540, 540);

        var title = Title("A new version is here", Large).Term("ForceUpdate/Title");
        var message = Paragraph("This version no longer works.\nGet the new one wherever you got the game.")
            .Term("ForceUpdate/Message");
        var updateButton = MainButton("Get it now")
            .Term("ForceUpdate/Button")
            .Named("Update")
            .Get(out screen.updateButton)
            .OnClick(screen, static s => s.OnClickUpdateButton());

        var column = Box("Column").AsColumn(spacing: 48).With(pictureCard, title, message, updateButton);
        return root.With(column.Pin(Align.Center));
    }

    [Inject]
    void Construct(IUpdateManager updateManager) => this.updateManager = updateManager;

    public override void OnScreenLoading()
    {
        picture.Show(arrow);
        // Without a store page the button is hidden, and the message alone tells the player where
        // to get the new version.
        updateButton.SetActive(StorePage.Exists);
        // The outcome is not used here: whether or not an update starts, the page stays open.
        TaskExtensions.RunTask(() => updateManager.TryShowNativeUpdate(immediate: true));
    }

    void OnClickUpdateButton() => updateManager.ShowUpdateFlow(immediate: true);
}
