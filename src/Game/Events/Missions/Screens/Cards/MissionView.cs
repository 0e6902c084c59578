using System.Collections;
using System.Globalization;

namespace Zorvane.Missions;

/// <summary>Whether the index of a card in its list is odd or even. The colours of the cards alternate.</summary>
public enum MissionSequencePosition { Odd, Even }

/// <summary>Shows a mission on a card, with its progress and reward.</summary>
public sealed partial class MissionView : Component
{
    /// <summary>The icon of the mission type, or null for the daily goal.</summary>
    public Image? icon;
    public Localized missionTitleLocalization = null!;
    public ProgressbarView progressbarView = null!;
    public TextLabel[] xpLabels = [];
    /// <summary>
    /// The reward. It bounces when the mission is completed, and flies to the player's level once collected.
    /// </summary>
    public Rectangle rewardOrigin = null!;
    /// <summary>The elements shown in each state of the mission, such as its buttons.</summary>
    public UIState<MissionProgressState> taskStates = [];
    public CanvasGroup cellCanvasGroup = null!;
    /// <summary>The opacity of the card once the reward is collected.</summary>
    public float fadeAnimationEndValue = 0.35f;
    /// <summary>How long the card takes to fade to that opacity, in seconds.</summary>
    public float fadeAnimationDuration = 0.7f;

    MissionData data = new();
    MissionProgressState currentState;

    /// <summary>Raised when the player clicks a mission's play button. The argument is the mission's UUID.</summary>
    public event Action<string>? GoButtonClicked;
    /// <summary>Raised when the player clicks a mission's collect button. The argument is the mission's UUID.</summary>
    public event Action<string>? CollectButtonClicked;
    /// <summary>Raised when the card starts its transition to the collected state.</summary>
    public event Action<MissionView>? RewardCollected;

    public void OnClickGoButton()
    {
        MissionsLog.Write("Go button clicked", data);
        GoButtonClicked?.Invoke(data.Uuid);
    }

    public void OnClickCollectButton()
    {
        MissionsLog.Write("Collect button clicked", data);
        CollectButtonClicked?.Invoke(data.Uuid);
    }

    /// <summary>
    /// Shows the mission as the player last saw it. Its buttons are disabled until the card has been updated.
    /// </summary>
    public void SetupView(MissionData data, MissionSequencePosition position)
    {
        this.data = data;
        Get<Image>()!.Color = position == MissionSequencePosition.Odd ? oddTint : Color.White;
        cellCanvasGroup.TakesHits = false;
        if (icon.Alive())
        {
            var icons = Resources.Load<SmarterTasksIconConfig>("SmarterTasksIconConfig");
            if (icons?.TryGetSmarterTaskIcon(data.Type) is { } entry) icon.Sprite = entry.Icon;
        }
        progressbarView.Init((int)data.PreviousProgressValue, data.TargetValue);

        missionTitleLocalization.Get<TextParameters>()!["NUM"] = data.TextValue.ToString(CultureInfo.InvariantCulture);
        missionTitleLocalization.Term = data.TitleTranslationKey;
        foreach (var label in xpLabels)
        {
            label.Text = string.Create(CultureInfo.InvariantCulture, $"+{data.RewardAmount}");
        }

        ShowStateImmediately(data.PreviousState);
        MissionsLog.Write("Setup view with", data);
    }

    /// <summary>Animates the progress that the player has not seen yet.</summary>
    public IEnumerator UpdateProgress(MissionData data) => progressbarView.UpdateProgress(GetShownProgress(data));

    /// <summary>Shows the mission's state, animating a change, and enables the buttons.</summary>
    public void UpdateState(MissionData data)
    {
        this.data = data;
        cellCanvasGroup.TakesHits = true;
        if (data.State != currentState) AnimateChangeTo(data.State);
        MissionsLog.Write("Update view with", data);
    }

    /// <summary>Shows the current state without animation, for a hidden card.</summary>
    public void ShowImmediately(MissionData data)
    {
        this.data = data;
        progressbarView.Init(GetShownProgress(data), data.TargetValue);
        ShowStateImmediately(data.State);
        cellCanvasGroup.TakesHits = true;
    }

    void AnimateChangeTo(MissionProgressState state)
    {
        ShowState(state);
        if (state == MissionProgressState.Completed)
        {
            Tweens.PunchScale(rewardOrigin, strength: new(0.04f), seconds: 0.4f, vibrato: 2, elasticity: 0.5f);
        }
        else if (state == MissionProgressState.Collected)
        {
            Tweens.Kill(cellCanvasGroup);
            Tweens.Fade(cellCanvasGroup, fadeAnimationEndValue, fadeAnimationDuration).Ease(Ease.Flash);
            RewardCollected?.Invoke(this);
        }
    }

    void ShowStateImmediately(MissionProgressState state)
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

    /// <summary>Returns the progress, but not more than the target.</summary>
    static int GetShownProgress(MissionData data) => (int)Math.Clamp(data.CurrentProgressValue, 0, data.TargetValue);
}
