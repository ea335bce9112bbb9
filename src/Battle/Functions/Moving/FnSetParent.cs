namespace Skirmish.Battle;

/// <summary>Changes or removes the owner of an entity.</summary>
[ResMeta(typeof(FnSetParentMeta))]
public sealed class FnSetParent : Function<FnSetParentMeta>
{
    protected override bool Exec(FnSetParentMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        var parent = GameCommon.GetEntity(meta.Parent, executor, target);
        var child = GameCommon.GetEntity(meta.Child, executor, target);

        // Prevent cycles, because searches for the last owner would never end.
        if (child == null || parent == child || parent.IsOwnedBy(child))
            return false;

        child.DirectOwner = parent;
        return true;
    }
}

public class FnSetParentMeta
{
    public EntitySelection Parent = EntitySelection.Executer;
    public EntitySelection Child = EntitySelection.Target;
}
