namespace Skirmish.Battle;

/// <summary>Keeps an entity at the position of another one for some time.</summary>
[ResMeta(typeof(FnFollowMeta))]
public sealed class FnFollow : Function<FnFollowMeta>
{
    protected override bool Exec(FnFollowMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (executor == null || target == null)
            return false;

        var param = GameActionParam.Alloc<GaFollowParam>();
        param.Source = GameCommon.GetEntity(meta.Src, executor, target);
        param.Target = GameCommon.GetEntity(meta.Tgt, executor, target);
        param.TimeMs = meta.TimeMs;
        param.Anchor = meta.Anchor;
        context.AddAction<GaFollow>(param);
        return true;
    }
}

public class FnFollowMeta
{
    public EntitySelection Src = EntitySelection.ExecuterOwner;
    public EntitySelection Tgt = EntitySelection.Target;
    public int TimeMs = 10_000;

    /// <summary>Height at which the entity is kept, as a fraction of the followed body's height.</summary>
    public long Anchor;
}
