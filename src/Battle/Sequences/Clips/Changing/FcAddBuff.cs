/*
 * Resolves the source entity on start and, if there is one, raises or adds the buff on each target
 * with that source. On stop it reads the source and the targets from the blackboard again, so the
 * slots must still hold the same entities for the right buffs to be removed.
 */
namespace Skirmish.Battle;

/// <summary>Adds a buff to each target, and optionally removes it at the end of the clip.</summary>
[ResMeta(typeof(FcAddBuffMeta))]
public sealed class FcAddBuff : FunctionClip<FcAddBuff, FcAddBuffMeta>
{
    /// <summary>
    /// Set only when OnStart found a source, so that OnStop does not remove a buff that this run
    /// never gave.
    /// </summary>
    private bool _added;

    public override void OnStart()
    {
        _added = false;
        if (Meta.Source.GetEntity(Param) is not { } source)
            return;

        _added = true;
        // Dividing by FixedMath.One turns fixed point into whole milliseconds: 1500 times One
        // gives 1500, and a fraction is dropped.
        var lifeTime = (int)(Meta.LifeTimeMs.GetLength(Param) / FixedMath.One);
        foreach (var target in Meta.Target.GetEntities(Param, Meta.Cnt))
        {
            if (Meta.IncLvl)
                target.Buff.IncBuffLevel(Meta.BuffResId, Sequnece.SkinId, source, lifeTime);
            else
                target.Buff.AddBuff(Meta.BuffResId, Sequnece.SkinId, source, Meta.Level, lifeTime);
        }
    }

    public override void OnStop()
    {
        if (!Meta.RemoveOnEnd || !_added)
            return;

        var source = Meta.Source.GetEntity(Param);
        foreach (var target in Meta.Target.GetEntities(Param, Meta.Cnt))
            target.Buff.RemoveBuff(Meta.BuffResId, source);
    }

    protected override void Warmup(FcAddBuffMeta meta, uint skinId) => Warmupper.WarmupBuff(meta.BuffResId, skinId);
}

public class FcAddBuffMeta
{
    public FsParamIndex Source;
    public FsParamIndex Target = FsParamIndex.Param1;
    public FsIntParam Cnt = new() { Int = 1 };
    [ResId(typeof(BuffRes))] public uint BuffResId;

    /// <summary>Milliseconds as a fixed-point number. 0 for the duration in the buff's record.</summary>
    public FsLengthParam LifeTimeMs = new();
    public bool RemoveOnEnd = true;
    public bool IncLvl;
    /// <summary>
    /// Ignored when IncLvl is set, because IncBuffLevel is called without a level.
    /// </summary>
    public int Level = 1;
}
