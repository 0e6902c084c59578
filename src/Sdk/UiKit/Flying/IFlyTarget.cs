using System.Numerics;

/// <summary>A target for flying items.</summary>
public interface IFlyTarget
{
    /// <summary>Returns the parent object for effects that appear on arrival.</summary>
    SceneObject GetFlyTargetTransform();
    /// <summary>
    /// Returns the screen to which <see cref="BaseFlyItem.StartFlyAnimation"/> moves the item, or null to keep its
    /// parent.
    /// </summary>
    SceneObject? GetFlyTargetParentScreenTransform();
    Vector3 Position();
    /// <summary>Returns how much the curve of the path varies randomly; 0 for no variation.</summary>
    float AnimationRandomPart();
    /// <summary>Returns the size that an item reaches during its flight, or null to keep its size.</summary>
    Vector2? TargetSize();
    Ease AnimationEase();
    void OnFlyStart();
    void OnFlyFinished();
}
