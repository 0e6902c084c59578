/*
 * Shows on a badge how many mission rewards wait to be collected. Build creates the badge hidden
 * and hands it and its label to the component. Getter supplies the number,
 * GetSubscribingValueObserved the value to watch, and UpdateDisplayedValue hides the badge at zero
 * without updating its text.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Missions;

/// <summary>A badge with the number of missions whose reward can be collected. Hidden if there are none.</summary>
public sealed class MissionsTooltip : BaseValueNotificationDisplayer
{
    public SceneObject badge = null!;

    LazyInject<IMissionsEntryPoint> missions = null!;

    IMissionsEntryPoint MissionsEntryPoint => missions.Value!;

    public static SceneObject Build()
    {
        var place = Box("MissionsTooltip").Size(54, 54).Add(out MissionsTooltip tooltip);
        tooltip.badge = Badge("").Hidden();
        // The badge is already hidden, so the search must include inactive objects to find its
        // label.
        tooltip.valueText = tooltip.badge.GetInChildren<TextLabel>(withInactive: true);
        return place.With(tooltip.badge);
    }

    [Inject]
    void Construct(LazyInject<IMissionsEntryPoint> missions) => this.missions = missions;

    protected override int Getter() =>
        MissionsEntryPoint.MissionsEnabled ? MissionsEntryPoint.Manager.MissionsToCollect.Value : 0;

    /// <summary>
    /// With missions off, a new counter at 0 stands in and Manager is not touched.
    /// </summary>
    protected override IValueObserved GetSubscribingValueObserved() =>
        MissionsEntryPoint.MissionsEnabled ? MissionsEntryPoint.Manager.MissionsToCollect : new IntObserved(0);

    protected override void UpdateDisplayedValue(bool animate)
    {
        var isShown = Getter() > 0;
        badge.SetActive(isShown);
        if (isShown) base.UpdateDisplayedValue(animate);
    }
}
