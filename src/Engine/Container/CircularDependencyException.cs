namespace Zorvane.Engine;

/// <summary>Thrown when a service depends on itself.</summary>
sealed class CircularDependencyException(Request request)
    : InvalidOperationException($"{request} needs itself: ask for one side through {nameof(LazyInject<>)}");
