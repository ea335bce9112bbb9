/*
 * Destroys each map entity found under the id from the settings.
 */
namespace Skirmish.Client;

public sealed class GcDestroyEntity : GuideAction<GcDestroyEntityMeta>
{
    protected override void Act()
    {
        foreach (var entity in GuideTarget.MapEntities(Meta.MapEntId))
            entity.DestroySelf();
    }
}
