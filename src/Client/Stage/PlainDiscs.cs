/*
 * Shows entities as discs from a pool that grows with the entity count and never shrinks. Discs
 * are assigned by list index at each update, so a disc may change its entity and Show has to set
 * every property again.
 */
namespace Skirmish.Client;

/// <summary>A disc for every entity, in the colour of its camp.</summary>
public sealed class PlainDiscs : Component
{
    private readonly List<SpriteRenderer> _discs = [];

    protected override void OnUpdate()
    {
        if (GameStuff.GameContext is not { Started: true } context)
            return;

        var entities = context.EntityMgr.EntityList;
        while (_discs.Count < entities.Count)
            _discs.Add(new SceneNode("Disc", SceneNode).Add<SpriteRenderer>());
        // With five discs and three entities, the last two discs receive null and are disabled for
        // later reuse.
        for (var i = 0; i < _discs.Count; i++)
            Show(_discs[i], i < entities.Count ? entities[i] : null);
    }

    private static void Show(SpriteRenderer disc, Entity? entity)
    {
        disc.Enabled = entity != null;
        if (entity == null)
            return;

        disc.Sprite = Shapes.Disc;
        disc.Size = new(entity.Unit == null ? 0.2f : 0.9f);
        disc.Color = entity.CampId == GameStuff.HostCamp ? Theme.Primary : Theme.Bad;
        disc.SceneNode.Position = SceneUtility.LogicToScenePos(entity.Transform2D.Pos);
    }
}
