namespace Skirmish.Battle;

/// <summary>The restrictions of an entity that is moved by force: what it cannot do, and which obstacles it passes.</summary>
/// <param name="ignoredLayers">The physics layers that do not stop the entity.</param>
internal sealed class MovementLock(PhysicsLayer ignoredLayers, params EntityAbnormityType[] states)
{
    public void Apply(Entity entity)
    {
        foreach (var state in states)
            entity.Abnormity.Add(state);

        entity.Physics2D?.ModifyTargetMask(false, ignoredLayers);
    }

    public void Release(Entity entity)
    {
        foreach (var state in states)
            entity.Abnormity.Remove(state);

        entity.Physics2D?.RevertTargetMask(false, ignoredLayers);
    }

    /// <summary>Releases the entity, and lets it fall if it is over a hole.</summary>
    public void ReleaseAndFall(Entity entity, Entity? causer)
    {
        Release(entity);
        entity.TerrainHandler?.ProcessDrop(causer, 1);
    }
}
