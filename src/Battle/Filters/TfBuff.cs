namespace Skirmish.Battle;

/// <summary>The entity carries this buff, from anyone or from one source.</summary>
[ResMeta(typeof(TfBuffMeta))]
public sealed class TfBuff : TargetFilter<TfBuffMeta>
{
    protected override bool Check(TfBuffMeta meta, GameContext context, Entity? source, Entity? target)
    {
        if (GameCommon.GetEntity(meta.Ent, source, target) is not { } carrier)
            return false;

        if (meta.Src == EntitySelection.None)
            return carrier.Buff.HasBuff(meta.BuffId);

        var giver = GameCommon.GetEntity(meta.Src, source, target);
        return giver != null && carrier.Buff.HasBuffFromSource(meta.BuffId, giver);
    }
}

public class TfBuffMeta
{
    public EntitySelection Ent = EntitySelection.Target;
    [ResId(typeof(BuffRes))] public uint BuffId;
    public EntitySelection Src;
}
