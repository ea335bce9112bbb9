using System.Collections;

namespace Skirmish.Engine;

public abstract partial class Component
{
    private List<Routine>? _routines;

    /// <summary>
    /// Runs the iterator's first step now and the others as its waits end. It ends with the component, and when the node is
    /// no longer active. Null when the node is not: then nothing runs.
    /// </summary>
    public Routine? StartRoutine(IEnumerator iterator) =>
        !Destroyed && SceneNode.Active ? Routine.Start(this, iterator) : null;

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopRoutines()
    {
        while (_routines is { Count: > 0 })
            _routines[0].Stop();
    }

    internal void Remember(Routine routine) => (_routines ??= []).Add(routine);

    internal void Forget(Routine routine) => _routines!.Remove(routine);
}
