namespace Skirmish.Battle;

/// <summary>Makes an entity take cover: it does not shoot until it is discovered.</summary>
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
