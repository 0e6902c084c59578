namespace Corvantis.LiveOps;

/// <summary>A game-specific step in building a creative's popup, see <see cref="CreativePopup.AddStep"/>.</summary>
public abstract class BaseCustomStepCreativeGeneration
{
    public abstract void ApplyStep(SceneObject creative);
}

/// <summary>Sets the order in which steps are applied, lowest first.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class CustomStepCreativeGenerationAttribute(int order) : Attribute
{
    public int Order => order;
}
