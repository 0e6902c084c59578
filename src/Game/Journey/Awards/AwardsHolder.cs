namespace Zorvane.Scripts.Screens;

/// <summary>Shows the most recent medallions of a journey, which swing into place one after another.</summary>
public sealed class AwardsHolder : MedallionsCell
{
    const int AwardCountToDisplay = 10;

    /// <summary>The delay between two medallions, in seconds.</summary>
    public float interval = 0.15f;
    /// <summary>The duration of each medallion's animation, in seconds.</summary>
    public float clipLength = 0.5f;
    /// <summary>The angle from which each medallion swings into place, in degrees.</summary>
    public float startAngle = -50;

    public override void ModelUpdated()
    {
        base.ModelUpdated();
        var medallions = Model.EventSaveData.CollectibleAwards.SelectMany(static awards => awards);
        Show(medallions.TakeLast(AwardCountToDisplay));
        UIHelpers.RebuildLayout(Rectangle);
        PlayAnimationSequence();
    }

    public void PlayAnimationSequence()
    {
        var sequence = Tweens.Sequence(this);
        for (var i = 0; i < awardPlaces.Length; i++)
        {
            var place = awardPlaces[i].Rectangle;
            var group = awardPlaces[i].Get<CanvasGroup>() ?? awardPlaces[i].Add<CanvasGroup>();

            var goal = place.AnchoredPosition;
            place.AnchoredPosition = goal with { Y = goal.Y + place.Size.Y / 2 };
            place.RotationZ = startAngle;
            group.Alpha = 0;

            var start = interval * i;
            sequence
                .Insert(start, Tweens.MoveAnchored(place, goal, clipLength))
                .Insert(start, Tweens.Rotate(place, 0, clipLength))
                .Insert(start, Tweens.Fade(group, 1, clipLength / 2));
        }
    }
}
