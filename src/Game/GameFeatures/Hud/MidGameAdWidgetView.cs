/*
 * Shows how many figures are left in the bank while an ad approaches. Build assembles the hidden
 * widget, Show activates it and fires the open trigger, and Close either hides it at once or plays
 * the closing clip first. The field isOpenedState holds the requested state, which differs from
 * the object's active flag while the closing clip runs. The count follows MoveCountUpdated only
 * while the component is enabled.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

/// <summary>A notice below the board that announces an ad between two banks.</summary>
public sealed class MidGameAdWidgetView : Component
{
    const string CloseState = "Close";
    const string OpenTrigger = "Open";
    const string IdleState = "Idle";

    static readonly Clip away = new Clip("Away", 0)
        .Alpha("", new ClipKey(0, 0))
        .Scale("", new ClipKey(0, 0.6f));

    /// <summary>
    /// Overshoots to a scale of 1.06 at 0.2 s and settles at 1 by 0.3 s; full alpha is already
    /// reached at 0.12 s.
    /// </summary>
    static readonly Clip opening = new Clip("Opening", 0.3f)
        .Alpha("", new ClipKey(0.12f, 1))
        .Scale("", new(0.2f, 1.06f), new(0.3f, 1, Ease.InOutQuad));

    static readonly Clip closing = new Clip(CloseState, 0.18f)
        .Alpha("", new ClipKey(0.18f, 0))
        .Scale("", new ClipKey(0.18f, 0.8f, Ease.InQuad));

    /// <summary>
    /// Both triggers work from any state, so a close can interrupt the opening and a new open can
    /// interrupt the closing.
    /// </summary>
    static readonly AnimatorGraph motion = new AnimatorGraph("Away")
        .Trigger(OpenTrigger)
        .Trigger(CloseState)
        .State("Away", away)
        .State("Opening", opening)
        .State(IdleState)
        .State(CloseState, closing)
        .Go(AnimatorGraph.Any, CloseState, When.Trigger(CloseState))
        .Go(AnimatorGraph.Any, "Opening", When.Trigger(OpenTrigger))
        .Go("Opening", IdleState);

    /// <summary>The text that shows the number of figures left in the bank.</summary>
    public TextParameters textCountdown = null!;
    public Animator animator = null!;

    GameControllerVexo game = null!;
    GameCycleEvents cycle = null!;
    bool isOpenedState;

    [Inject]
    void Construct(GameControllerVexo game, GameCycleEvents cycle)
    {
        this.game = game;
        this.cycle = cycle;
    }

    public static SceneObject Build()
    {
        var widget = Pill(Icons.Clock, "Ad soon", "MidGameAd").Pin(Align.Center, 0, -536).Hidden();
        widget.Add(out CanvasGroup group).Add(out MidGameAdWidgetView view).Add(out view.animator);
        group.TakesHits = false;
        view.animator.Graph = motion;
        view.animator.KeepState = true;

        widget.Term("Adverts/Soon").Get(out Localized text);
        view.textCountdown = text.Object.Add<TextParameters>();
        return widget;
    }

    protected override void OnEnabled()
    {
        cycle.MoveCountUpdated += UpdateCountdown;
        UpdateCountdown(0);
    }

    protected override void OnDisabled() => cycle.MoveCountUpdated -= UpdateCountdown;

    /// <summary>
    /// Ignores the move number and recounts the slots that still hold a figure, which is why
    /// OnEnabled can pass 0. Three slots with one empty show 2.
    /// </summary>
    void UpdateCountdown(int moves) => SetCountdownText(game.figureControllers.Count(static slot => !slot.IsEmpty));

    public void SetCountdownText(int value) => textCountdown["NUM"] = $"{value}";

    public void Show()
    {
        Object.SetActive(true);
        animator.Trigger(OpenTrigger);
        isOpenedState = true;
    }

    public void Close(bool animated)
    {
        if (!isOpenedState) return;

        isOpenedState = false;
        if (animated) TaskExtensions.RunTask(CloseAnimated);
        else Object.SetActive(false);
    }

    async Task CloseAnimated()
    {
        animator.Trigger(CloseState);
        await animator.AwaitAnimationEnd(Animator.Hash(CloseState));
        // Show may have run during the await and set isOpenedState again, in which case the object
        // must stay active. The widget may also have been destroyed in the meantime.
        if (this.Alive() && !isOpenedState) Object.SetActive(false);
    }

    public bool IsVisible() => Object.ActiveInHierarchy;
    /// <summary>Whether the widget is open and its opening animation has finished.</summary>
    public bool IsIdle() => isOpenedState && animator.Current.Name == IdleState;
}
