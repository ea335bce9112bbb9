namespace Skirmish.Battle;

/// <summary>What an action that moves an entity against its will forbids it meanwhile.</summary>
/// <param name="passed">The layers that do not stop the entity.</param>
internal sealed class Grip(PhysicsLayer passed, params EntityAbnormityType[] states)
{
    public void Hold(Entity entity)
    {
        foreach (var state in states)
            entity.Abnormity.Add(state);

        entity.Physics2D?.ModifyTargetMask(false, passed);
    }

    public void Release(Entity entity)
    {
        foreach (var state in states)
            entity.Abnormity.Remove(state);

        entity.Physics2D?.RevertTargetMask(false, passed);
    }

    /// <summary>Lets go of the entity, which may fall into a hole there.</summary>
    public void Drop(Entity entity, Entity? causer)
    {
        Release(entity);
        entity.TerrainHandler?.ProcessDrop(causer, 1);
    }
}
