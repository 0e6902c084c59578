namespace Zorvane.Engine;

/// <summary>Thrown when a service depends on itself.</summary>
sealed class CircularDependencyException(Request request)
    : InvalidOperationException($"Circular dependency on {request}: inject one side as {nameof(LazyInject<>)}");
