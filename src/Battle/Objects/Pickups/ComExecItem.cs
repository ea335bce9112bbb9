namespace Skirmish.Battle;

/// <summary>A thing that a character uses on the spot.</summary>
[ResMeta(typeof(ResExecItem))]
[RequireCom(typeof(ComPhysics2D))]
public class ComExecItem : ComBase
{
    private static readonly Predicate<Entity> CanBeUsed = CheckItem;

    /// <summary>Who looks for something to use.</summary>
    private static Entity? _checkTarget;

    public ResExecItem Res { get; private set; } = null!;

    public bool Check(Entity? target) => TargetFilter.Check(Res.Filter, Entity.GameContext, Entity, target);

    /// <summary>False when the target cannot use it.</summary>
    public bool Execute(Entity target)
    {
        if (Entity.Destroyed || !Check(target))
            return false;

        FunctionManager.ExecFunction(Res.Fn, Entity.GameContext, Entity, target);
        if (Res.OneTime)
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

    public override void Warmup(object? resMeta, uint skinId)
    {
        if (resMeta is ResExecItem meta)
            Warmupper.WarmupFunction(meta.Fn, skinId);
    }

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => Res = (ResExecItem)resMeta!;
    protected override void OnUninitialize() => Res = null!;
}
