using System.Numerics;

namespace Skirmish.Foundation;

/// <summary>Data of one placed map entity, beside the record that all entities of its kind share.</summary>
[TypeRegister(typeof(DynMeta), ignoreThisType: true)]
public abstract class DynMeta
{
    public virtual void ShowDebugInfo(Vector3 pos) { }

    public virtual void Warmup(uint skinId) { }
}
