// Declarations only: each type moves to a file of its own when its body is written.
#pragma warning disable CS0067, CS0649, CS0169, CS9113, CA1822, CS0414, IDE0161
using System.Numerics;
using Zorvane.Engine;
using Zorvane.Scripts.Configs.BundleObject;
using Zorvane.Scripts.Game;
using Zorvane.Scripts.Game.BoardModule.Models;
using Zorvane.Scripts.Game.ScoreChanges;
using Zorvane.Scripts.Helpers;
using Zorvane.Scripts.Installers;
using Zorvane.Scripts.Managers.CollectionEvents;
using Zorvane.Scripts.Screens;

namespace Zorvane.Scripts.Game
{
    /// <summary>Shows the goal of the mode above the board.</summary>
    public sealed class GameGoalsViewController : Component
    {
        /// <summary>
        /// Any of these views may be null, so code that uses them has to allow for a goal without
        /// its view.
        /// </summary>
        public HighScoreCounter? highScoreCounter; public TilesCollectCounterPanel? tilesCollectCounter; public TargetScoreSlider? targetScoreSlider;
        /// <summary>
        /// Each property hands out its field unchanged, including null, and does not look at
        /// whether the view is active.
        /// </summary>
        public HighScoreCounter? HighScoreCounter => highScoreCounter; public TilesCollectCounterPanel? TilesCollectCounter => tilesCollectCounter; public TargetScoreSlider? TargetScoreSlider => targetScoreSlider;
        public void Initialize(GameControllerVexo gameController, bool showStartAnimation) => throw new NotImplementedException();
        public void ResetViews(GameControllerVexo gameController) => throw new NotImplementedException();
        public Task PlayWinAnimation() => throw new NotImplementedException();
    }
    /// <summary>
    /// Stands inside the namespace block, so its full name begins with Zorvane.Scripts.Game.
    /// </summary>
    public sealed class TargetScoreSlider : Component { public void SetValue(int score) => throw new NotImplementedException(); }
}
/// <summary>
/// Stands after the closing brace, so this type and the next belong to the global namespace and
/// need no using directive.
/// </summary>
public sealed class HighScoreCounter : Component;
public sealed class TilesCollectCounterPanel : Component;
