/*
 * Starts one child sequence per target index, each with its own blackboard built by CreateParam.
 * With DestroyOnEnd the children are kept in a list, and OnStop stops them. Without it they run
 * independently, and the clip finishes right after starting them.
 */
namespace Skirmish.Battle;

/// <summary>Starts another sequence for each target, and copies slots to its blackboard.</summary>
[ResMeta(typeof(FcExecFuncSeqMeta))]
public sealed class FcExecFuncSeq : FunctionClip<FcExecFuncSeq, FcExecFuncSeqMeta>
{
    private readonly PoolObjectHandleList<FunctionSeq> _children = [];

    public override void OnStart()
    {
        _children.Clear();
        var count = Meta.Cnt.GetInt(Param);
        for (var i = 0; i < count; i++)
        {
            // Only checked if Ent1 is set; otherwise Cnt sequences start without a target of their
            // own. A skipped index still counts, so with slots A, empty, B and a count of 3, two
            // sequences start, and B uses index 2 for its vector too.
            if (Meta.Ent1 != FsParamIndex.Invalid && Meta.Ent1.GetEntity(Param, i) == null)
                continue;

            var child = Context.FuncSeqMgr.ExecFunctionSeq(Meta.Id, CreateParam(i), Sequnece.SkinId);
            if (Meta.DestroyOnEnd)
                _children.Add(child);
        }

        // Nothing is left to stop later, so the clip does not wait for the end of its time.
        if (!Meta.DestroyOnEnd)
            State = FunctionClipState.Finish;
    }

    public override void OnStop()
    {
        // An entry can be null when the child no longer exists.
        foreach (var child in _children)
            child?.Stop();

        _children.Clear();
    }

    protected override void Warmup(FcExecFuncSeqMeta meta, uint skinId) => Warmupper.WarmupFunctionSeq(meta.Id, skinId);

    // Slot 0 is the owner. The target's own entity and vector come before the copied slots.
    private FsParam CreateParam(int target)
    {
        var param = FsParam.Alloc();
        param.SetEntity(0, Param.GetEntity(0));
        // The next free entity slot. With Ent1 set and two Ents, the target goes to slot 1 and the
        // Ents to slots 2 and 3; without Ent1, the Ents go to 1 and 2. Setting or clearing Ent1
        // thus shifts the slots that the child sequence must read.
        var entity = 1;
        if (Meta.Ent1 != FsParamIndex.Invalid)
            param.SetEntity(entity++, Meta.Ent1.GetEntity(Param, target));

        foreach (var slot in Meta.Ents)
            param.SetEntity(entity++, slot.GetEntity(Param));

        // Vectors are packed in the same way, but start at 0, as no vector slot is reserved for
        // the owner.
        var vector = 0;
        if (Meta.Vec0 != FsParamIndex.Invalid)
            param.SetVector(vector++, Meta.Vec0.GetVector(Param, target));

        foreach (var slot in Meta.Vecs)
            param.SetVector(vector++, slot.GetVector(Param));

        // Longs, objects and game objects keep their array position as slot number. They are the
        // same for each child, since no target index is used.
        for (var i = 0; i < Meta.Longs.Length; i++)
            param.SetLong(i, Meta.Longs[i].GetLong(Param));

        for (var i = 0; i < Meta.Objs.Length; i++)
            param.SetObject(i, Meta.Objs[i].GetObject<object>(Param));

        for (var i = 0; i < Meta.Gos.Length; i++)
            param.SetGameObject(i, Meta.Gos[i].GetGameObject(Param));

        return param;
    }
}

public class FcExecFuncSeqMeta
{
    [ResId(typeof(FunctionSeqRes))] public uint Id;

    /// <summary>Stops the sequences at the end of the clip.</summary>
    public bool DestroyOnEnd;
    public FsIntParam Cnt = new() { Int = 1 };

    /// <summary>The slot of the first target. No sequence is started for empty slots.</summary>
    public FsParamIndex Ent1 = FsParamIndex.Invalid;
    /// <summary>
    /// Read at the target's index, so the vectors must lie in the same order as the targets.
    /// </summary>
    public FsParamIndex Vec0 = FsParamIndex.Invalid;
    public FsParamIndex[] Ents = [];
    public FsParamIndex[] Vecs = [];
    public FsParamIndex[] Longs = [];
    public FsParamIndex[] Objs = [];
    public FsParamIndex[] Gos = [];
}
