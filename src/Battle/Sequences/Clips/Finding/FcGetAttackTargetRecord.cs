namespace Skirmish.Battle;

/// <summary>Finds somebody from an entity's last fights. Without any, the slot stays as it is.</summary>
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
