using System.Collections;

namespace Zorvane.Scripts.Helpers;

/// <summary>Runs routines for objects that are not components.</summary>
public interface IRoutineRunner
{
    Routine StartRoutine(IEnumerator routine);
}

/// <summary>Runs routines on this component. They end when its object is deactivated or destroyed.</summary>
public sealed class RoutineRunner : Component, IRoutineRunner
{
    public Routine StartRoutine(IEnumerator routine) => Run(routine);
}
