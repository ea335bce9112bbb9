/*
 * Sets the node to half the owner's height and gives its LinkEffect the target's root node with
 * the same kind of offset, so the line ends at the target's centre.
 */
namespace Skirmish.Client;

/// <summary>The beam between the centers of an entity and its original owner.</summary>
public sealed class LinkVisual(ComLink link) : AttachedVisual(link.Entity, link.Meta.ResPath, link.Entity.SkinId)
{
    protected override bool IsShown => link.Enabled;

    public override void UpdatePresentation()
    {
        var target = link.Target?.Performer;
        // Comes before the early return, so a lost target hides the beam.
        Node!.SetActive(target != null);
        if (target == null || Owner.Performer is not { } ownerPerformer || Node.Get<LinkEffect>() is not { } effect)
            return;

        Node.LocalPosition = CenterOf(ownerPerformer);
        effect.SetTarget(target.RootNode, CenterOf(target));
    }

    private static Vector3 CenterOf(EntityPerformerCtrl performer) => new(0, performer.Height / 2, 0);
}
