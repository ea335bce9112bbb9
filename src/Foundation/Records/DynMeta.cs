using System.Numerics;

namespace Skirmish.Foundation;

/// <summary>Data of a single entity on the map. The data that all entities of its kind share is in their record.</summary>
[TypeRegister(typeof(DynMeta), ignoreThisType: true)]
public abstract class DynMeta
{
    public virtual void ShowDebugInfo(Vector3 pos) { }

    public virtual void Warmup(uint skinId) { }
}
