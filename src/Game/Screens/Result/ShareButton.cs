using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Copies a message for the player's friends to the clipboard. Hidden if there is no message.</summary>
public sealed class ShareButtonUI : Component
{
    const float NoticeSeconds = 2;

    public SceneObject copiedNotice = null!;

    IAnalytics analytics = null!;
    Func<string>? message;
    Event? shareEvent;

    [Inject]
    void Construct(IAnalytics analytics) => this.analytics = analytics;

    public static SceneObject Build()
    {
        var root = Box("Share").Size(96, 106).Add(out ShareButtonUI share);
        var button = RoundButton(Icons.Share).Pin(Align.Center).OnClick(share, static s => s.OnClickShareButton());
        var notice = Badge("Copied").Term("Share/Copied").Pin(Align.Top, 0, -66).WithFadeIn().Hidden()
            .Get(out share.copiedNotice);
        return root.With(button, notice).Hidden();
    }

    /// <param name="message">
    /// Creates the message when the button is pressed, so that it is in the current language.
    /// </param>
    public void Initialize(Func<string>? message, Event? shareEvent)
    {
        this.message = message;
        this.shareEvent = shareEvent;
        Object.SetActive(message is not null);
    }

    public void OnClickShareButton()
    {
        App.Clipboard = message!();
        if (shareEvent is not null) analytics.LogEvent(shareEvent);

        copiedNotice.SetActive(true);
        Tweens.Kill(this);
        Tweens.After(this, NoticeSeconds, () => copiedNotice.SetActive(false));
    }
}
