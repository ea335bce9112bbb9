namespace Skirmish.Client;

public static class PerformerExtension
{
    extension(Entity entity)
    {
        /// <summary>Null in a battle that nobody watches.</summary>
        public EntityPerformerCtrl? Performer => (entity.View as GuardedEntityView)?.Inner as EntityPerformerCtrl;
    }
}
