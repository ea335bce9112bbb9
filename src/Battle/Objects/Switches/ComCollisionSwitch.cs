namespace Skirmish.Battle;

/// <summary>A switch that is on while a matching entity touches it.</summary>
[ResMeta(typeof(ResCollisionSwitch))]
[RequireCom(typeof(ComPhysics2D))]
public sealed class ComCollisionSwitch : ComSwitch
{
    public override void UpdateFrame()
    {
        if (FindTouchingEntity() is { } toucher)
            SetSwitchState(true, toucher);
        else if (!SyncTargetState())
            SetSwitchState(false, Entity);
    }

    private Entity? FindTouchingEntity()
    {
        var filter = ((ResCollisionSwitch)Meta).Filter;
        foreach (var entity in Entity.Physics2D!.MainCollider.GetContactObjects<Entity>())
        {
            if (TargetFilter.Check(filter, Entity.GameContext, Entity, entity))
                return entity;
        }

        return null;
    }
}
