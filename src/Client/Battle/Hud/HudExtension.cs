namespace Skirmish.Client;

internal static class HudExtension
{
    // Vertical distance between an entity's head and its health bar.
    private const float HeadToBar = 0.5f;

    extension(SceneNode node)
    {
        /// <summary>
        /// Places the node over the entity's health bar, or over its head if it has none. Does nothing if the entity no longer exists.
        /// </summary>
        public void PlaceOver(Entity? ent, float gap)
        {
            if (ent?.Performer is not { } performer)
                return;
            node.Position = performer.Hud
                ? performer.Hud!.SceneNode.Position + new Vector3(0, gap - HeadToBar, -0.1f)
                : performer.HeadPos + new Vector3(0, gap, -0.1f);
        }
    }
}
