namespace Skirmish.Client;

internal static class HudExtension
{
    // From the head to where the bar has its place.
    private const float HeadToBar = 0.5f;

    extension(SceneNode node)
    {
        /// <summary>
        /// Puts the node over the entity's head, or over its bar, wherever that has moved. It stays where it was when the entity is gone.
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
