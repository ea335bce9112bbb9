namespace Skirmish.Battle;

/// <summary>The parent owns the child, also through others.</summary>
[ResMeta(typeof(TfOwnerMeta))]
public sealed class TfOwner : TargetFilter<TfOwnerMeta>
{
    protected override bool Check(TfOwnerMeta meta, GameContext context, Entity? source, Entity? target)
    {
        var parent = GameCommon.GetEntity(meta.Parent, source, target);
        if (parent == null)
            return false;

        var owner = GameCommon.GetEntity(meta.Child, source, target)?.DirectOwner;
        while (owner != null && owner != parent)
            owner = owner.DirectOwner;

        return owner != null;
    }
}

public class TfOwnerMeta
{
    public EntitySelection Parent = EntitySelection.Executer;
    public EntitySelection Child = EntitySelection.Target;
}
