namespace Skirmish.Battle;

/// <summary>An item on the ground that a character can use there.</summary>
[ResMeta(typeof(ResExecItem))]
[RequireCom(typeof(ComPhysics2D))]
public class ComExecItem : ComBase<ResExecItem>
{
    private static readonly Predicate<Entity> CanBeUsed = CheckItem;

    /// <summary>The entity for which <see cref="CheckItem"/> checks items.</summary>
    private static Entity? _checkTarget;

    public bool Check(Entity? target) => TargetFilter.Check(Meta.Filter, Entity.GameContext, Entity, target);

    /// <summary>Returns false if the target cannot use the item.</summary>
    public bool Execute(Entity target)
    {
        if (Entity.Destroyed || !Check(target))
            return false;

        FunctionManager.ExecFunction(Meta.Fn, Entity.GameContext, Entity, target);
        if (Meta.OneTime)
            Entity.DestroySelf();

        return true;
    }

    /// <summary>The nearest item that the entity touches and may use.</summary>
    public static ComExecItem? FindNearestItem(Entity ent)
    {
        _checkTarget = ent;
        return ent.Physics2D!.MainCollider
            .FindNearestInvertContactObject((uint)PhysicsLayer.MapObj, CanBeUsed)?.GetComponent<ComExecItem>();
    }

    private static bool CheckItem(Entity item) =>
        !item.Destroyed
        && !item.Abnormity.Check(EntityAbnormityType.IgnoreCollision)
        && item.GetComponent<ComExecItem>()?.Check(_checkTarget) == true;

    protected override void Warmup(ResExecItem meta, uint skinId) => Warmupper.WarmupFunction(meta.Fn, skinId);
}
