namespace Skirmish.Client;

internal static class HudExtension
{
    extension(SceneNode node)
    {
        /// <summary>Puts the node over the entity's head; it stays where it was when the entity is gone.</summary>
        public void PlaceOver(Entity? ent, float gap)
        {
            if (ent?.Performer is { } performer)
                node.Position = performer.HeadPos + new Vector3(0, gap, -0.1f);
        }
    }
}
