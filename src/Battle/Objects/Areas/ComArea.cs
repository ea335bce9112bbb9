namespace Skirmish.Battle;

/// <summary>An area with the shape of its entity's collider.</summary>
[ResMeta(typeof(ResArea))]
[RequireCom(typeof(ComPhysics2D))]
public sealed class ComArea : ComFunctionArea<ResArea>
{
    private readonly Action<Entity, CollisionPair> _onContact;
    private readonly PoolObjectHandleList<Entity> _targetList = [];

    // All entities that have entered since the area was enabled. Only used with TriggerOnce.
    private readonly PoolObjectHandleList<Entity> _triggerList = [];

    public ComArea() => _onContact = OnCollisionEvent;

    public override void UpdateFrame()
    {
        var age = AgeMs;
        if (Meta.StayFuncIntervalMs > 0 && Meta.StayFunc is not [])
            RunStay(age);

        if (Meta.LifeTimeMs > 0 && age >= Meta.LifeTimeMs)
            Entity.DestroySelf();
    }

    protected override void OnUninitialize()
    {
        ClearTargets();
        base.OnUninitialize();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Entity.Physics2D!.EntityCollisionEvent += _onContact;
        if (Meta.EnterFunc is [])
            return;

        foreach (var ent in Entity.Physics2D.MainCollider.GetContactObjects<Entity>())
        {
            if (ent.Enabled && Matches(ent))
                Enter(ent);
        }
    }

    protected override void OnDisable()
    {
        for (var i = 0; i < _targetList.Count; i++)
        {
            if (_targetList[i] is { Enabled: true } ent)
                Exec(Meta.ExitFunc, ent);
        }

        ClearTargets();
        Entity.Physics2D!.EntityCollisionEvent -= _onContact;
    }

    /// <summary>Runs the stay functions once for each interval that ended in this frame and within the area's lifetime.</summary>
    private void RunStay(int age)
    {
        var next = Math.Max(0, (age - FrameSynchr.MsPerFrame) / Meta.StayFuncIntervalMs);
        var end = (Meta.LifeTimeMs > 0 ? Math.Min(Meta.LifeTimeMs, age) : age) / Meta.StayFuncIntervalMs;
        for (; next < end; next++)
        {
            for (var i = 0; i < _targetList.Count; i++)
            {
                if (_targetList[i] is { } ent)
                    Exec(Meta.StayFunc, ent);
            }
        }
    }

    // Called in every frame of a contact, so an entity can also enter when it starts to match the filter.
    private void OnCollisionEvent(Entity ent, CollisionPair pair)
    {
        if (pair.Status == CollisionStatus.Exit || ent.Abnormity.Check(EntityAbnormityType.IgnoreCollision))
        {
            if (_targetList.Remove(ent))
                Exec(Meta.ExitFunc, ent);
        }
        else if (pair.InCollision && Matches(ent) && !_targetList.Contains(ent) && !_triggerList.Contains(ent))
        {
            Enter(ent);
        }
    }

    private bool Matches(Entity ent) => TargetFilter.Check(Meta.Filter, Entity.GameContext, Entity, ent);

    private void Enter(Entity ent)
    {
        // There is no exit event for entities that were destroyed inside.
        _targetList.Trim();
        _targetList.Add(ent);
        if (Meta.TriggerOnce)
        {
            _triggerList.Trim();
            _triggerList.Add(ent);
        }

        Exec(Meta.EnterFunc, ent);
    }

    private void ClearTargets()
    {
        _targetList.Clear();
        _triggerList.Clear();
    }
}

public class ResArea : ResFunctionArea
{
    public TargetFilterRes[] Filter = [];

    /// <summary>0 for unlimited.</summary>
    public int LifeTimeMs;

    /// <summary>Each entity can enter only once.</summary>
    public bool TriggerOnce;
}
