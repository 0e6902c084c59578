using System.Collections;

namespace Zorvane.Scripts.Helpers;

/// <summary>Runs routines for objects that are not components.</summary>
public interface IRoutineRunner
{
    Routine StartRoutine(IEnumerator routine);
}

/// <summary>The routines stop when this component is destroyed.</summary>
public sealed class RoutineRunner : Component, IRoutineRunner
{
    public Routine StartRoutine(IEnumerator routine) => Run(routine);
}
