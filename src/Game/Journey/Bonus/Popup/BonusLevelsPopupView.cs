using System.Globalization;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>The scrollable list of bonus levels. Also updates the button or message below it.</summary>
public sealed class BonusLevelsPopupView : Component
{
    const int Columns = 5;

    /// <summary>The parent of the level nodes.</summary>
    public Rectangle elementsContainer = null!;
    public TextParameters playButtonText = null!;
    public UIStateBool lowerContainerStateBasedOnBonusLevelsCompletion = [];
    public TargetedAutoScroller targetedAutoScroller = null!;

    public static SceneObject Build()
    {
        var list = FittedScroll.Build()
            .Padded(left: 0, right: 0, top: 6, bottom: 18)
            .Add(out BonusLevelsPopupView view)
            .Add(out view.targetedAutoScroller!)
            .Get(out ScrollView scroll);

        var levels = Box("Levels")
            .AsGrid(Columns, BonusLevelsNodeView.Side, BonusLevelsNodeView.Side, spacing: 18)
            .Get(out view.elementsContainer!);
        scroll.Content!.Object.With(levels);
        return list;
    }

    /// <param name="nextNode">The next level to play, or null if there is none.</param>
    public void Initialize(BonusLevelsNodeController? nextNode, bool areLevelsCompleted)
    {
        playButtonText["NUM"] = (nextNode?.LevelNumber ?? -1).ToString(CultureInfo.InvariantCulture);
        lowerContainerStateBasedOnBonusLevelsCompletion.SetState(areLevelsCompleted);

        UIHelpers.RebuildLayout(elementsContainer);   // the list cannot scroll before it has its size
        if (nextNode is null) targetedAutoScroller.ScrollToBottom();
        else targetedAutoScroller.ScrollTo(nextNode.Rectangle);
    }
}
