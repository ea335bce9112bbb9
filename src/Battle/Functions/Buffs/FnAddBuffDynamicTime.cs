/*
 * Computes the life time of a buff when it is added: the level's own life time plus FactorMs times
 * a factor, which the strategy reads from the Src entity. Source, carrier and the buff's record
 * are required, but Src may be missing.
 */
namespace Skirmish.Battle;

/// <summary>Adds a buff whose life time depends on an attribute or a talent.</summary>
[ResMeta(typeof(FnAddBuffDynamicTimeMeta))]
public sealed class FnAddBuffDynamicTime : Function<FnAddBuffDynamicTimeMeta>
{
    protected override bool Exec(FnAddBuffDynamicTimeMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        var source = GameCommon.GetEntity(meta.SourceType, executor, target);
        var carrier = GameCommon.GetEntity(meta.TargetType, executor, target);
        if (source == null || carrier == null || ResMetaManager<BuffRes>.Instance.GetRes(meta.BuffResId) is not { } buff)
            return false;

        var factor = GetFactor(meta, GameCommon.GetEntity(meta.Src, executor, target));
        // With a factor of 1.5, FactorMs of 1000 and 3000 ms from the level, the result is 4500
        // ms.
        var lifeTime = FixedMath.FixMul(factor, meta.FactorMs) + buff.GetLevel(meta.Level).LifeTimeMs;
        // A negative factor can push the sum below zero, so it is clamped to 0.
        carrier.Buff.AddBuff(meta.BuffResId, source.SkinId, source, meta.Level, (int)Math.Max(0, lifeTime));
        return true;
    }

    protected override void Warmup(FnAddBuffDynamicTimeMeta meta, uint skinId) => Warmupper.WarmupBuff(meta.BuffResId, skinId);

    /// <summary>
    /// The null arm must stay first, because the arms below use the entity without a check. A
    /// factor of 0 leaves just the level's own life time.
    /// </summary>
    private static long GetFactor(FnAddBuffDynamicTimeMeta meta, Entity? entity) => meta.Strategy switch
    {
        _ when entity == null => 0,
        BuffTimeStrategy.AttrVal => entity.Attr.GetAttrValue(meta.Attr),
        BuffTimeStrategy.AttrRatio => entity.Attr.GetAttrRatio(meta.Attr),
        BuffTimeStrategy.Talent => entity.Talent?.CheckChoice(meta.TalentLvl, meta.TalentOpt) == true ? FixedMath.One : 0,
        BuffTimeStrategy.TalentTask => entity.Talent?.GetTask(meta.TalentLvl, meta.TalentOpt)?.CurProgressRatio ?? 0,
        _ => 0,
    };
}

public class FnAddBuffDynamicTimeMeta : BuffFunctionMeta
{
    public int Level = 1;
    public BuffTimeStrategy Strategy;

    /// <summary>Additional life time for a factor of 1.0.</summary>
    public int FactorMs = 1000;
    public EntitySelection Src = EntitySelection.ExecuterOwner;
    public AttrType Attr;
    public int TalentLvl = 1;
    public int TalentOpt;
}

public enum BuffTimeStrategy
{
    AttrVal,
    AttrRatio,
    Talent,
    TalentTask,
}
