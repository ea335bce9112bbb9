namespace Skirmish.Client;

public static class PerformerExtension
{
    extension(Entity entity)
    {
        /// <summary>Null in a battle that nobody watches.</summary>
        public EntityPerformerCtrl? Performer => (entity.View as GuardedEntityView)?.Inner as EntityPerformerCtrl;
    }

    extension(IVisual? visual)
    {
        /// <summary>What a step of a sequence put into the scene, as long as it is there.</summary>
        public SceneNode? SceneNode => ((visual as GuardedVisual)?.Inner as SceneObjectVisual)?.Node;
    }
}
