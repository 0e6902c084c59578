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

/// <summary>The screen on which one game is played.</summary>
public class GameScreen : Component
{
    /// <summary>
    /// The initialiser only silences the nullable warning. The field is null until it is assigned,
    /// and using the controller before then throws.
    /// </summary>
    public GameControllerVexo gameControllerVexo = null!;
    /// <summary>
    /// Reads the field on each access, so a controller assigned later is seen here too, and null is
    /// returned until then.
    /// </summary>
    public GameControllerVexo GameController => gameControllerVexo;
    public GameIntent Intent => throw new NotImplementedException();
    public Vector3 MiddleContainerTopInWorldSpace => throw new NotImplementedException();
    public bool IsNeedShowGameStartPopup() => throw new NotImplementedException();
    public void OnControllerReady() => throw new NotImplementedException();
    public void StartShowingBanner() => throw new NotImplementedException();
    public void StopShowingBanner() => throw new NotImplementedException();
}

namespace Zorvane.Scripts.Game.HapticFeedbackModule.Controllers
{
    /// <summary>
    /// Callers pass only the score change and get nothing back, so the choice of feedback is left
    /// to the implementation.
    /// </summary>
    public interface IHapticFeedbackInGameController { void TriggerHapticFeedback(ScoreChanging scoreChanging); }
}
