/*
 * Resolves the carrier, then lets GameCommon.HasBuff look for the buff. Source and target are
 * passed along because Src is a selection relative to them. A missing carrier gives false, which a
 * negated filter turns into a pass.
 */
namespace Skirmish.Battle;

/// <summary>The entity has this buff, optionally only from one source.</summary>
[ResMeta(typeof(TfBuffMeta))]
public sealed class TfBuff : TargetFilter<TfBuffMeta>
{
    protected override bool Check(TfBuffMeta meta, GameContext context, Entity? source, Entity? target) =>
        GameCommon.GetEntity(meta.Ent, source, target) is { } carrier
        && GameCommon.HasBuff(carrier, meta.BuffId, meta.Src, source, target);
}

public class TfBuffMeta
{
    public EntitySelection Ent = EntitySelection.Target;
    [ResId(typeof(BuffRes))] public uint BuffId;
    public EntitySelection Src;
}
