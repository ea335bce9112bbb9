namespace Skirmish.Battle;

/// <summary>A thing that a character uses on the spot.</summary>
[ResMeta(typeof(ResExecItem))]
[RequireCom(typeof(ComPhysics2D))]
public class ComExecItem : ComBase<ResExecItem>
{
    private static readonly Predicate<Entity> CanBeUsed = CheckItem;

    /// <summary>Who looks for something to use.</summary>
    private static Entity? _checkTarget;

    public bool Check(Entity? target) => TargetFilter.Check(Meta.Filter, Entity.GameContext, Entity, target);

    /// <summary>False when the target cannot use it.</summary>
    public bool Execute(Entity target)
    {
        if (Entity.Destroyed || !Check(target))
            return false;

        FunctionManager.ExecFunction(Meta.Fn, Entity.GameContext, Entity, target);
        if (Meta.OneTime)
            Entity.DestroySelf();

        return true;
    }

    /// <summary>The nearest of those that the entity stands on and may use.</summary>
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
