namespace Skirmish.Battle;

/// <summary>Gives an entity another owner, or none.</summary>
[ResMeta(typeof(FnSetParentMeta))]
public sealed class FnSetParent : Function<FnSetParentMeta>
{
    protected override bool Exec(FnSetParentMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        var parent = GameCommon.GetEntity(meta.Parent, executor, target);
        var child = GameCommon.GetEntity(meta.Child, executor, target);

        // Owners must not go round in a circle: whoever asks for the last of them would never find it.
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
