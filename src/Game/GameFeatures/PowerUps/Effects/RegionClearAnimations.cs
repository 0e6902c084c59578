using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>The animation that starts before a power-up clears a region.</summary>
public interface IRegionPowerUpAnimation
{
    /// <summary>The time from the start of the animation until the region is cleared, in seconds.</summary>
    float ClearAnimationDelay { get; }
    void StartAnimation(Vector3 cellPosition);
}

/// <summary>
/// A layer in front of the board. Each use of the power-up instantiates a new effect, which destroys itself when it has
/// finished.
/// </summary>
public abstract partial class BaseRegionClearAnimation : Component, IRegionPowerUpAnimation
{
    public PowerUpsAnimationTriggers animationTemplate = null!;
    public float clearAnimationDelay;

    public float ClearAnimationDelay => clearAnimationDelay;

    public void StartAnimation(Vector3 cellPosition)
    {
        var effect = animationTemplate.Instantiate(Object);
        effect.Rectangle.AnchoredPosition = GetEffectPosition(Rectangle.ToLocal(cellPosition));
    }

    /// <summary>Returns the position of the effect relative to the centre of the board.</summary>
    protected abstract Vector2 GetEffectPosition(Vector3 cell);
}

/// <summary>Sends an arrow along the row of the chosen cell.</summary>
public sealed class ArrowAnimation : BaseRegionClearAnimation
{
    protected override Vector2 GetEffectPosition(Vector3 cell) => new(0, cell.Y);
}

/// <summary>Sends an arrow along the column of the chosen cell.</summary>
public sealed class CannonAnimation : BaseRegionClearAnimation
{
    protected override Vector2 GetEffectPosition(Vector3 cell) => new(cell.X, 0);
}

/// <summary>Destroys an effect when its clip has finished.</summary>
public sealed class PowerUpsAnimationTriggers : Component
{
    public void OnAnimationFinished() => Object.Destroy();
}
