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
    /// <summary>Makes the score records of a game and shows what a move earned.</summary>
    public sealed class GameScoringController : Component
    {
        public ScoreInfo.ScoreType LastBeatenScoreType { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
        public ScoreChanging? LastScoreChanging { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
        public void Initialize(GameControllerVexo gameController, Rectangle screen, float clearsScoreMultiplier) => throw new NotImplementedException();
        public ScoreChanging CreateScoreChanging() => throw new NotImplementedException();
        /// <summary>True when the move was a new best score, a combo or a streak.</summary>
        public bool CheckAndPushScoringEffect(ScoreChanging scoreChanging, Vector3 position) => throw new NotImplementedException();
    }

    /// <summary>The player's best scores.</summary>
    public sealed class UserStats
    {
        public long TotalScoreInClassicMode;
        public ScoreInfo.ScoreType GetBeatenHighScoreType(long score) => throw new NotImplementedException();
        public ScoreInfo.ScoreType GetRecordedHighScoreType(long score) => throw new NotImplementedException();
        public long GetScoreValueByType(ScoreInfo.ScoreType type) => throw new NotImplementedException();
        public ScoreInfo.ScoreType CheckScoreAndSave(long score) => throw new NotImplementedException();
    }
}
