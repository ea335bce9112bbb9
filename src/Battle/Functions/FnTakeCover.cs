namespace Skirmish.Battle;

/// <summary>Makes an entity take cover: while it is hidden, it does not attack units that cannot see it.</summary>
[ResMeta(typeof(FnTakeCoverMeta))]
public sealed class FnTakeCover : Function<FnTakeCoverMeta>
{
    protected override bool Exec(FnTakeCoverMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.TargetType, executor, target) is not { } entity)
            return false;

        entity.WeaponCtrl?.TakeCover = true;
        return true;
    }
}

public class FnTakeCoverMeta
{
    public EntitySelection TargetType = EntitySelection.Target;
}
