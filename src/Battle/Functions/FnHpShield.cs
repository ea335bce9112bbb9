/*
 * Works out the shield amount and queues an action that carries it with the entity and the
 * duration. It fails only if the entity is missing.
 */
namespace Skirmish.Battle;

/// <summary>Gives a shield for a time.</summary>
[ResMeta(typeof(FnHpShieldMeta))]
public sealed class FnHpShield : Function<FnHpShieldMeta>
{
    protected override bool Exec(FnHpShieldMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.Ent, executor, target) is not { } entity)
            return false;

        context.AddAction<GaHpShield>(new GaHpShieldParam
        {
            Entity = entity,
            HpShieldVal = GetAmount(meta, executor, target),
            DurationMs = meta.DurationMs,
        });
        return true;
    }

    private static long GetAmount(FnHpShieldMeta meta, Entity? executor, Entity? target)
    {
        // Without an attribute source, the value itself is the amount.
        if (meta.AttrSrc == EntitySelection.None)
            return meta.Val;

        var scaler = GameCommon.GetEntity(meta.AttrSrc, executor, target);
        // A source that is set but missing gives 0, not the plain value, and the action is still
        // added. With a factor of twice FixedMath.One and an attribute of 300, the amount is 600.
        return scaler == null ? 0 : FixedMath.FixMul(meta.Val, scaler.Attr.GetAttrValue(meta.AttrType));
    }
}

public class FnHpShieldMeta
{
    public EntitySelection Ent = EntitySelection.Executer;

    /// <summary>Hit points or, with an attribute source, the factor of its attribute.</summary>
    public long Val;
    public EntitySelection AttrSrc;
    public AttrType AttrType;
    public int DurationMs;
}
