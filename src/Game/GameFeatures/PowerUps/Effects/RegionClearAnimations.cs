using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>What is seen before a power-up clears a region.</summary>
public interface IRegionPowerUpAnimation
{
    /// <summary>Seconds from the start of the show to the clear.</summary>
    float ClearAnimationDelay { get; }
    void StartAnimation(Vector3 cellPosition);
}

/// <summary>Lies over the board; every use shows an effect of its own, which goes by itself.</summary>
public abstract partial class BaseRegionClearAnimation : Component, IRegionPowerUpAnimation
{
    public PowerUpsAnimationTriggers animationTemplate = null!;
    public float clearAnimationDelay;

    public float ClearAnimationDelay => clearAnimationDelay;

    public void StartAnimation(Vector3 cellPosition) =>
        animationTemplate.Instantiate(Object).Rectangle.AnchoredPosition = PlaceOver(Rectangle.ToLocal(cellPosition));

    /// <summary>Where the effect belongs, counted from the middle of the board.</summary>
    protected abstract Vector2 PlaceOver(Vector3 cell);
}

/// <summary>Flies along the row of the cell.</summary>
public sealed class ArrowAnimation : BaseRegionClearAnimation
{
    protected override Vector2 PlaceOver(Vector3 cell) => new(0, cell.Y);
}

/// <summary>Flies along the column of the cell.</summary>
public sealed class CannonAnimation : BaseRegionClearAnimation
{
    protected override Vector2 PlaceOver(Vector3 cell) => new(cell.X, 0);
}

/// <summary>Lets an effect go when its clip has ended.</summary>
public sealed class PowerUpsAnimationTriggers : Component
{
    public void OnAnimationFinished() => Object.Destroy();
}
