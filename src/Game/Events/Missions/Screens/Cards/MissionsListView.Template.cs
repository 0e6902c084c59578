/*
 * Builds an empty column of mission cards, with the two card templates that SetItems copies for
 * each mission and the two parents that receive the copies.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Missions;

public sealed partial class MissionsListView
{
    const float Gap = 18;

    /// <param name="hasButtons">Whether the cards have buttons for playing and for collecting rewards.</param>
    public static SceneObject Build(bool hasButtons)
    {
        var column = Column().Named("Missions").AsColumn(spacing: Gap).Add(out MissionsListView list);
        list.dailyGoalTemplate = MissionView.BuildDailyGoal(hasButtons);
        list.cellTemplate = MissionView.BuildCell(hasButtons);

        // Hidden until SetItems, which shows this parent only if the missions include a daily
        // goal.
        var dailyGoal = Box("DailyGoal").AsColumn(spacing: Gap).Hidden().Get(out list.dailyGoalParent);
        var tasks = Box("Tasks").AsColumn(spacing: Gap).Get(out list.parentTransform);
        return column.With(dailyGoal, tasks);
    }
}
