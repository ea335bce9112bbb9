namespace Skirmish.Battle;

/// <content>Contacts with terrain, blocking entities, other bullets and units.</content>
public partial class ComBullet
{
    private readonly Action<SimCollider, CollisionPair> _onColliderContact;
    private readonly Action<Entity, CollisionPair> _onEntityContact;

    /// <summary>True if a lasting contact is handled in every frame.</summary>
    protected virtual bool RepeatsContacts => false;

    private void ListenToContacts()
    {
        if (Entity.Physics2D is not { } body)
            return;

        body.CollisionEvent += _onColliderContact;
        body.EntityCollisionEvent += _onEntityContact;
    }

    private void StopListening()
    {
        if (Entity.Physics2D is not { } body)
            return;

        body.CollisionEvent -= _onColliderContact;
        body.EntityCollisionEvent -= _onEntityContact;
    }

    // Contacts with entities raise both events, first the one for the collider.
    private void OnColliderContact(SimCollider collider, CollisionPair pair)
    {
        if (pair.Status == CollisionStatus.Enter && Entity.Enabled)
            OnTouchCollider(collider, pair.CollisionPos);
    }

    private void OnEntityContact(Entity touched, CollisionPair pair)
    {
        var isRelevant = pair.Status == CollisionStatus.Enter || RepeatsContacts && pair.Status == CollisionStatus.Stay;
        if (isRelevant && touched.Enabled && Entity.Enabled)
            OnTouchEntity(touched, pair.CollisionPos);
    }

    protected virtual void OnTouchCollider(SimCollider collider, Vector2d contactPos)
    {
    }

    protected virtual void OnTouchEntity(Entity touched, Vector2d contactPos)
    {
    }

    /// <summary>True if the record allows the bullet to hit the entity. Also handles contacts with other bullets.</summary>
    protected bool CheckTarget(Entity touched) =>
        GameCommon.Check(BulletMeta.TargetCamp, Entity, touched)
        && !ProcessHitBullet(touched.Bullet)
        && GameCommon.Check(BulletMeta.TargetType, touched);

    /// <summary>True if the bullet ignores the unit, regardless of its record.</summary>
    protected bool IsIgnored(Entity touched) =>
        touched.Unit == IgnoreTarget.Value || touched.Abnormity.Check(EntityAbnormityType.IgnoreCollision);

    /// <summary>Returns true if the contact with another bullet is fully handled.</summary>
    protected bool ProcessHitBullet(ComBullet? bullet)
    {
        if (bullet == null || !CheckFlag(BulletFlag.BlockBullet))
            return false;

        if (bullet.CheckFlag(BulletFlag.BlockBullet))
        {
            bullet.ProcessExplode(null);
            ProcessExplode(null);
            return true;
        }

        if (!bullet.CheckFlag(BulletFlag.HitThroughBlock))
        {
            bullet.ShowHitEffect(Entity);
            bullet.ProcessExplode(null);
        }

        return false;
    }

    /// <summary>Returns true if the collider stopped the bullet.</summary>
    protected virtual bool ProcessHitTerrain(SimCollider collider)
    {
        DestroyTerrain(collider);
        if (!IsStoppedBy(collider))
            return false;

        OnStopped(collider);
        ShowHitBlockEffect(collider);
        ProcessExplode(null);
        return true;
    }

    /// <summary>
    /// Removes the nearest terrain of a collider, which can cover several of them, if the bullet destroys terrain.
    /// </summary>
    protected void DestroyTerrain(SimCollider collider)
    {
        if (!CheckFlag(BulletFlag.DestroyTerrain) || collider.UserData is not Map map)
            return;

        var pos = Entity.Transform2D.Pos;
        collider.Shape!.KeepPointInShape(ref pos, 1);
        var cell = FixedMathUtility.ToIntVec2(pos);
        if (map.GetGrid(cell.x, cell.y).Terrain is { } terrain)
            map.RemoveTerrain(terrain);
    }

    protected static bool IsBlock(SimCollider collider) =>
        PhysicsUtility.Check((PhysicsLayer)collider.Mask, PhysicsLayer.BulletBlock);

    protected bool IsStoppedBy(SimCollider collider) => IsBlock(collider) && !CheckFlag(BulletFlag.HitThroughBlock);

    /// <summary>Called before the bullet ends at a collider.</summary>
    protected virtual void OnStopped(SimCollider collider)
    {
    }
}
