namespace Skirmish.Battle;

/// <summary>Holds the prop of a character. It is picked up by touch, can be used once, and is dropped at death.</summary>
[RequireCom(typeof(ComPhysics2D), typeof(ComGameUnit))]
public sealed class ComPropPackage : ComBase
{
    public const int MaxPropCnt = 1;

    public Action? PropChangeCallback;

    /// <summary>Oldest first.</summary>
    public readonly List<PropInfo> PropList = [];

    private readonly Action<ComGameUnit, Entity?> _onUnitDeath;
    private readonly Action<Entity, CollisionPair> _onContact;

    public ComPropPackage()
    {
        _onUnitDeath = (_, _) => DropAllProps();
        _onContact = OnColliisionEvent;
    }

    public bool IsFull => PropList.Count >= MaxPropCnt;

    /// <summary>Returns false if the package is full.</summary>
    public bool PickProp(uint propId)
    {
        if (IsFull)
            return false;

        var prop = ObjectPool<PropInfo>.DefaultAlloc();
        (prop.PropId, prop.PickFrame) = (propId, FrameSynchr.CurrentFrame);
        PropList.Add(prop);
        PropChangeCallback.Raise();
        return true;
    }

    public bool UseProp(int idx)
    {
        if ((uint)idx >= (uint)PropList.Count || !Entity.Abnormity.CheckSelfCanSkill())
            return false;

        var prop = PropList[idx];
        var functions = GetComMeta<ResPropItem>(prop.PropId)?.Fns;
        PropList.RemoveAt(idx);
        ObjectPool<PropInfo>.DefaultRecycle(prop);
        FunctionManager.ExecFunction(functions, Entity.GameContext, Entity, Entity);
        PropChangeCallback.Raise();
        return true;
    }

    /// <summary>Drops all props on the ground.</summary>
    public void DropAllProps()
    {
        if (PropList.Count == 0)
            return;

        foreach (var prop in PropList)
            Entity.GameContext.EntityMgr.CreateEntity(new EntityCreateInfo { ResId = prop.PropId, Pos = Entity.Transform2D.Pos });

        ClearProp();
    }

    public void ClearProp()
    {
        RecycleProps();
        PropChangeCallback.Raise();
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        PropChangeCallback = null;
        RecycleProps();
        Entity.Unit?.DeathCallback += _onUnitDeath;
    }

    protected override void OnUninitialize()
    {
        Entity.Unit?.DeathCallback -= _onUnitDeath;
        RecycleProps();
    }

    protected override void OnEnable()
    {
        Entity.Physics2D!.EntityCollisionEvent += _onContact;
        Entity.Physics2D.ModifyTargetMask(true, PhysicsLayer.Collection);
    }

    protected override void OnDisable()
    {
        Entity.Physics2D!.EntityCollisionEvent -= _onContact;
        Entity.Physics2D.RevertTargetMask(true, PhysicsLayer.Collection);
    }

    private void OnColliisionEvent(Entity ent, CollisionPair pair)
    {
        if (PropList.Count == 0 && pair.InCollision && IsProp(ent) && PickProp(ent.ResID))
            ent.DestroySelf();
    }

    private static bool IsProp(Entity ent) =>
        !ent.Destroyed
        && PhysicsUtility.Check((PhysicsLayer)ent.Physics2D!.MainCollider.Mask, PhysicsLayer.Collection)
        && !ent.Abnormity.Check(EntityAbnormityType.IgnoreCollision)
        && ent.GetComponent<ComPropItem>() != null;

    private void RecycleProps()
    {
        foreach (var prop in PropList)
            ObjectPool<PropInfo>.DefaultRecycle(prop);

        PropList.Clear();
    }
}
