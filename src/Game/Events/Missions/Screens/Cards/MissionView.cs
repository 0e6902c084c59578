using System.Collections;
using System.Globalization;

namespace Zorvane.Missions;

/// <summary>Shows on a card what a mission asks for, how far it is and what it pays.</summary>
public sealed partial class MissionView : Component
{
    /// <summary>The sign of its kind; the goal of the day has none.</summary>
    public Image? icon;
    public Localized missionTitleLocalization = null!;
    public ProgressbarView progressbarView = null!;
    public TextLabel[] xpLabels = [];
    /// <summary>From where it pays.</summary>
    public Rectangle payingPlace = null!;
    /// <summary>What can be done about the mission.</summary>
    public UIState<MissionProgressState> taskStates = [];
    public CanvasGroup cellCanvasGroup = null!;
    /// <summary>What is seen of a mission that has paid, and the seconds in which it gets there.</summary>
    public float fadeAnimationEndValue = 0.35f, fadeAnimationDuration = 0.7f;

    MissionData data = new();
    MissionProgressState currentState;

    /// <summary>The player wants to play for the mission, or to have what it pays.</summary>
    public event Action<string>? GoButtonClicked, CollectButtonClicked;
    /// <summary>The card begins to show that the mission pays.</summary>
    public event Action<MissionView>? Paid;

    public void OnClickGoButton()
    {
        MissionsLog.Note("Go button clicked", data);
        GoButtonClicked?.Invoke(data.Uuid);
    }

    public void OnClickCollectButton()
    {
        MissionsLog.Note("Collect button clicked", data);
        CollectButtonClicked?.Invoke(data.Uuid);
    }

    /// <summary>Shows the mission as the player saw it last. Its buttons wait for <see cref="UpdateView"/>.</summary>
    public void SetupView(MissionData data)
    {
        this.data = data;
        cellCanvasGroup.TakesHits = false;
        if (icon.Alive() && Resources.Load<SmarterTasksIconConfig>("SmarterTasksIconConfig")?.TryGetSmarterTaskIcon(data.Type) is { } sign)
            icon.Sprite = sign.Icon;
        progressbarView.Init((int)data.PreviousProgressValue, data.TargetValue);
        missionTitleLocalization.Get<TextParameters>()!["NUM"] = data.TextValue.ToString(CultureInfo.InvariantCulture);
        missionTitleLocalization.Term = data.TitleTranslationKey;
        foreach (var label in xpLabels) label.Text = string.Create(CultureInfo.InvariantCulture, $"+{data.RewardAmount}");
        SetupState(data.PreviousState);
        MissionsLog.Note("Setup view with", data);
    }

    /// <summary>Answers the press that collects at once, also while the card is still busy.</summary>
    public void ShowPaid(MissionData data)
    {
        if (data.State != MissionProgressState.Collected) return;
        this.data = data;
        UpdateStateView(data.State);
    }

    /// <summary>Lets the player see what has happened since.</summary>
    public IEnumerator UpdateView(MissionData data)
    {
        this.data = data;
        yield return progressbarView.UpdateProgress(GetShownProgress(data));
        UpdateStateView(this.data.State);   // it may have paid meanwhile
        cellCanvasGroup.TakesHits = true;
        MissionsLog.Note("Update view with", data);
    }

    /// <summary>Shows the mission as it is, where nobody watches.</summary>
    public void ShowAtOnce(MissionData data)
    {
        this.data = data;
        progressbarView.Init(GetShownProgress(data), data.TargetValue);
        SetupState(data.State);
        cellCanvasGroup.TakesHits = true;
    }

    void UpdateStateView(MissionProgressState state)
    {
        if (state == currentState) return;
        ShowState(state);
        if (state == MissionProgressState.Completed) Tweens.PunchScale(payingPlace, new(0.04f), 0.4f, vibrato: 2, elasticity: 0.5f);
        if (state != MissionProgressState.Collected) return;
        Tweens.Kill(cellCanvasGroup);
        Tweens.Fade(cellCanvasGroup, fadeAnimationEndValue, fadeAnimationDuration);
        Paid?.Invoke(this);
    }

    void SetupState(MissionProgressState state)
    {
        Tweens.Kill(cellCanvasGroup);
        cellCanvasGroup.Alpha = state == MissionProgressState.Collected ? fadeAnimationEndValue : 1;
        ShowState(state);
    }

    void ShowState(MissionProgressState state)
    {
        currentState = state;
        taskStates.SetState(state);
    }

    static int GetShownProgress(MissionData data) => (int)Math.Clamp(data.CurrentProgressValue, 0, data.TargetValue);
}
