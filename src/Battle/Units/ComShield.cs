namespace Skirmish.Battle;

/// <summary>A barrier that blocks bullets. Listeners of <see cref="SufferDamageEvent"/> decide how much damage it can take.</summary>
[ResMeta(typeof(ResMetaShield))]
[RequireCom(typeof(ComPhysics2D))]
public class ComShield : ComBase<ResMetaShield>
{
    /// <summary>Called with the shield, the attacker and the damage.</summary>
    public Action<ComShield, Entity, long>? SufferDamageEvent;

    private readonly Action<Entity, CollisionPair> _onContact;

    public ComShield() => _onContact = OnEntityCollisionEvent;

    /// <summary>Also notifies the unit that owns the shield, which takes no damage.</summary>
    public void SufferDamage(Entity attacker, ref AttackInfo info)
    {
        SufferDamageEvent?.Invoke(this, attacker, info.Damage);
        ComGameUnit.ProcessSuffer(Entity, attacker, ref info);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo) => SufferDamageEvent = null;
    protected override void OnEnable() => Entity.Physics2D!.EntityCollisionEvent += _onContact;
    protected override void OnDisable() => Entity.Physics2D!.EntityCollisionEvent -= _onContact;

    private void OnEntityCollisionEvent(Entity entity, CollisionPair pair)
    {
        if (pair.InCollision && entity is { Destroyed: false, Bullet: { } bullet }
            && entity.CampId != Entity.CampId && entity.Transform2D.HeightPos <= Meta.BlockHeight)
            Stop(bullet);
    }

    private void Stop(ComBullet bullet)
    {
        bullet.ShowHitEffect(Entity);
        var record = bullet.BulletMeta;
        if (record.AttackPoint > 0)
        {
            var info = new AttackInfo(
                bullet.Entity, record.AttackPoint, record.DmgGroupId, record.DmgType, record.AtkFlag, canKill: true)
            {
                Damage = record.AttackPoint,
            };
            SufferDamage(bullet.Entity, ref info);
        }

        bullet.ProcessExplode(null);
    }
}

public class ResMetaShield
{
    /// <summary>Bullets above this height are not blocked.</summary>
    public long BlockHeight = 2_000_000;
}
