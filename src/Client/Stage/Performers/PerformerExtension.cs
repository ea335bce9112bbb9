namespace Skirmish.Client;

public static class PerformerExtension
{
    extension(Entity entity)
    {
        /// <summary>The entity's view. Null if the battle is not displayed.</summary>
        public EntityPerformerCtrl? Performer => (entity.View as GuardedEntityView)?.Inner as EntityPerformerCtrl;
    }

    extension(IVisual? visual)
    {
        /// <summary>The node that a clip of a sequence has added to the scene. Null after it was removed.</summary>
        public SceneNode? SceneNode => ((visual as GuardedVisual)?.Inner as SceneObjectVisual)?.Node;
    }
}
