namespace Skirmish.Battle;

/// <summary>Stores the unit that an entity has damaged last. If there is none, the slot stays unchanged.</summary>
[ResMeta(typeof(FcGetAttackTargetRecordMeta))]
public sealed class FcGetAttackTargetRecord : FunctionClipTick<FcGetAttackTargetRecord, FcGetAttackTargetRecordMeta>
{
    public override void OnTick()
    {
        if (Meta.Target.GetEntity(Param)?.GetComponent<ComAttackRecorder>()?.GetLastAttacker() is { } unit)
            Param.SetEntity((int)Meta.StoreIndex, unit.Entity);
    }
}

public class FcGetAttackTargetRecordMeta : FunctionClipTickMeta
{
    public FsParamIndex Target;
    public FsParamIndex StoreIndex = FsParamIndex.Param1;
}
