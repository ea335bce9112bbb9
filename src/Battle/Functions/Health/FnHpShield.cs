namespace Skirmish.Battle;

/// <summary>Gives an entity a temporary shield.</summary>
[ResMeta(typeof(FnHpShieldMeta))]
public sealed class FnHpShield : Function<FnHpShieldMeta>
{
    protected override bool Exec(FnHpShieldMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.Ent, executor, target) is not { } entity)
            return false;

        var factor = HpShield.GetFactor(meta.AttrSrc, meta.AttrType, executor, target) ?? 0;
        var param = GameActionParam.Alloc<GaHpShieldParam>();
        param.Entity = entity;
        param.HpShieldVal = FixedMath.FixMul(meta.Val, factor);
        param.DurationMs = meta.DurationMs;
        context.AddAction<GaHpShield>(param);
        return true;
    }
}

public class FnHpShieldMeta
{
    public EntitySelection Ent = EntitySelection.Executer;

    /// <summary>The strength of the shield, or a factor for the attribute if <see cref="AttrSrc"/> is set.</summary>
    public long Val;
    public EntitySelection AttrSrc;
    public AttrType AttrType;
    public int DurationMs;
}
