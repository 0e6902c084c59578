using System.Collections;

/// <summary>Shows, hides, moves or resizes elements depending on conditions, such as an aspect ratio.</summary>
public sealed class UIActionOnCondition : Component
{
    public enum Frequency { Once, Intervals, Continuously }

    /// <summary>
    /// The property that a condition tests. The HasMoved and HasResized values are not supported: they are never true.
    /// </summary>
    public enum Condition { None, IsEnabled, HasChangedRatio, HasMovedY, HasMovedX, HasResizedY, HasResizedX }

    public enum GroupComparison { And, Or, Not }

    public enum EqualityType { Equal, Less, Greater }

    /// <summary>Delay in seconds before the first check.</summary>
    public float startupDelay;
    /// <summary>
    /// The groups of conditions, checked in order. Each pass ends at the first group found to be true.
    /// </summary>
    public List<UIConditionalGroup> uiConditionalGroups = [];

    protected override void OnEnabled() => Run(Check());
    protected override void OnDisabled() => StopAll();

    IEnumerator Check()
    {
        if (startupDelay > 0) yield return Wait.Seconds(startupDelay);
        while (CheckGroups()) yield return null;
    }

    /// <returns>
    /// Whether to check again in the next frame. False if all groups reached in this pass run only once.
    /// </returns>
    bool CheckGroups()
    {
        var again = false;
        foreach (var group in uiConditionalGroups)
        {
            again |= group.frequency != Frequency.Once;
            if (!group.IsDue()) continue;

            var holds = group.Run();
            if (holds) break;
        }
        return again;
    }

    public sealed class UIConditionalGroup
    {
        public Frequency frequency;
        /// <summary>The time between checks in seconds, if <see cref="frequency"/> is Intervals.</summary>
        public float timeInterval = 1;
        public GroupComparison comparison;
        public List<UIConditionalComponents> uiConditions = [];
        public List<UIConditionalActions> uiActions = [];

        float previousTime;

        public bool HasRunOnce { get; private set; }

        internal bool IsDue() => frequency switch
        {
            Frequency.Once => !HasRunOnce,
            Frequency.Intervals => Time.Now - previousTime >= timeInterval,
            _ => true,
        };

        /// <summary>
        /// Applies the actions if the conditions hold, and reverts them otherwise. Returns whether the conditions hold.
        /// </summary>
        internal bool Run()
        {
            HasRunOnce = true;
            previousTime = Time.Now;

            var holds = comparison switch
            {
                GroupComparison.And => AllHold(),
                GroupComparison.Or => uiConditions.Exists(static condition => condition.Holds()),
                _ => !AllHold(),
            };
            foreach (var action in uiActions) action.Apply(holds);
            return holds;
        }

        /// <summary>Returns whether all conditions hold. Returns false if there are none.</summary>
        bool AllHold() => uiConditions.Count > 0 && uiConditions.TrueForAll(static condition => condition.Holds());
    }
}
