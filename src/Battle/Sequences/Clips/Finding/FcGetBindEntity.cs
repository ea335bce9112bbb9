/*
 * Goes from the entity in the target slot through its binder component. If the entity or the
 * component is missing, null is written instead of leaving the old value.
 */
namespace Skirmish.Battle;

/// <summary>Stores the entity to which another one is attached.</summary>
[ResMeta(typeof(FcGetBindEntityMeta))]
public sealed class FcGetBindEntity : FunctionClipTick<FcGetBindEntity, FcGetBindEntityMeta>
{
    public override void OnTick() =>
        Param.SetEntity((int)Meta.StoreIndex, Meta.Target.GetEntity(Param)?.GetComponent<ComBinder>()?.Target);
}

public class FcGetBindEntityMeta : FunctionClipTickMeta
{
    public FsParamIndex Target;
    public FsParamIndex StoreIndex = FsParamIndex.Param1;
}
