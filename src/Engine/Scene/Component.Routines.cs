using System.Collections;

namespace Skirmish.Engine;

public abstract partial class Component : IRoutineOwner
{
    private List<Routine>? _routines;

    /// <summary>
    /// Starts a routine. It stops when the component is destroyed or the node is deactivated. Returns null if the node is not
    /// active.
    /// </summary>
    public Routine? StartRoutine(IEnumerator iterator)
    {
        if (IsBeingDestroyed || !SceneNode.Active)
            return null;

        var routine = new Routine(this, iterator);
        (_routines ??= []).Add(routine);
        routine.Start();
        return routine;
    }

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopRoutines()
    {
        while (_routines is { Count: > 0 })
            _routines[0].Stop();
    }

    void IRoutineOwner.OnRoutineDone(Routine routine) => _routines!.Remove(routine);

    void IRoutineOwner.OnRoutineFailed(Exception e) => Guard.Report(e, this);
}
