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
    /// <summary>Plays the scripted scenes of the first game; idle in every other.</summary>
    public sealed class GameTutorialController : Component
    {
        public bool IsMoveActive => throw new NotImplementedException();
        public bool IsSceneActive => throw new NotImplementedException();
        public void Initialize(GameControllerVexo gameController, FieldController fieldController) => throw new NotImplementedException();
        public bool TryToStartNextTutorial() => throw new NotImplementedException();
        public bool CheckMove(List<Coord> coords, FigureController figure) => throw new NotImplementedException();
        public void FinishTutorial() => throw new NotImplementedException();
        public void EndTutorial() => throw new NotImplementedException();
        public void StopHighlightAnimation() => throw new NotImplementedException();
    }
}
