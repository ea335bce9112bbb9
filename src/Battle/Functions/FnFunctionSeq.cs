/*
 * Resolves four selections into the numbered slots of a parameter object and hands it to the
 * sequence manager with the sequence id. It reports success whatever the manager does.
 */
namespace Skirmish.Battle;

/// <summary>Starts a sequence with up to four entities as parameters.</summary>
[ResMeta(typeof(FnFunctionSeqMeta))]
public sealed class FnFunctionSeq : Function<FnFunctionSeqMeta>
{
    protected override bool Exec(FnFunctionSeqMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        // Kept in a variable because its skin is used for the sequence as well.
        var first = GameCommon.GetEntity(meta.Param0, executor, target);
        var param = FsParam.Alloc();
        // Slot numbers follow Param0 to Param3. A missing entity is stored as null, so the others
        // keep their slots.
        param.SetEntity(0, first);
        param.SetEntity(1, GameCommon.GetEntity(meta.Param1, executor, target));
        param.SetEntity(2, GameCommon.GetEntity(meta.Param2, executor, target));
        param.SetEntity(3, GameCommon.GetEntity(meta.Param3, executor, target));
        // Only the first entity decides the skin; without it, skin 0 is used.
        context.FuncSeqMgr.ExecFunctionSeq(meta.SeqId, param, first?.SkinId ?? 0);
        return true;
    }

    protected override void Warmup(FnFunctionSeqMeta meta, uint skinId) => Warmupper.WarmupFunctionSeq(meta.SeqId, skinId);
}

public class FnFunctionSeqMeta
{
    [ResId(typeof(FunctionSeqRes))] public uint SeqId;
    public EntitySelection Param0 = EntitySelection.Executer;
    public EntitySelection Param1 = EntitySelection.Target;
    public EntitySelection Param2 = EntitySelection.ExecuterOwner;
    public EntitySelection Param3 = EntitySelection.TargetOwner;
}
