using System.Collections;

namespace Zorvane.Scripts.Helpers;

/// <summary>Runs routines for objects that are no components.</summary>
public interface IRoutineRunner
{
    Routine StartRoutine(IEnumerator routine);
}

/// <summary>Runs them for as long as it lives itself.</summary>
public sealed class RoutineRunner : Component, IRoutineRunner
{
    public Routine StartRoutine(IEnumerator routine) => Run(routine);
}
