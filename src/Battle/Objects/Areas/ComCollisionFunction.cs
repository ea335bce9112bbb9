namespace Skirmish.Battle;

/// <summary>Runs functions on entities that touch its entity: in every frame of the contact except the first, and at its end.</summary>
[ResMeta(typeof(ResCollisionFunction))]
[RequireCom(typeof(ComPhysics2D))]
public sealed class ComCollisionFunction : ComBase<ResCollisionFunction>
{
    private readonly Action<Entity, CollisionPair> _onContact;

    public ComCollisionFunction() => _onContact = OnCollisionEntity;

    protected override void Warmup(ResCollisionFunction meta, uint skinId)
    {
        foreach (var item in meta.Items)
            Warmupper.WarmupFunction(item.Fn, skinId);
    }

    protected override void OnEnable() => Entity.Physics2D!.EntityCollisionEvent += _onContact;
    protected override void OnDisable() => Entity.Physics2D!.EntityCollisionEvent -= _onContact;

    private void OnCollisionEntity(Entity ent, CollisionPair pair)
    {
        if (pair.Status == CollisionStatus.Enter)
            return;

        foreach (var item in Meta.Items)
        {
            if (TargetFilter.Check(item.Filter, Entity.GameContext, Entity, ent))
                FunctionManager.ExecFunction(item.Fn, Entity.GameContext, Entity, ent);
        }
    }
}

/// <summary>The functions of all items whose filter matches are run, not only those of the first.</summary>
public class ResCollisionFunction
{
    public CollisionFunctionItem[] Items = [];
}

public class CollisionFunctionItem
{
    public TargetFilterRes[] Filter = [];
    public FunctionRes[] Fn = [];
}
