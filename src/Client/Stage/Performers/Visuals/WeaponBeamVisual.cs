/*
 * Starts the beam at the weapon's emit height and ends it at half the target's height. While the
 * target has no performer, the link keeps its previous end.
 */
namespace Skirmish.Client;

/// <summary>The beam between a weapon and its target.</summary>
public sealed class WeaponBeamVisual(WeaponLink weapon) : AttachedVisual(weapon.Entity, weapon.Meta.LinkEffect, weapon.Entity.SkinId)
{
    protected override bool IsShown => weapon.CurrentTarget != null;

    public override void UpdatePresentation()
    {
        Node!.LocalPosition = new(0, FixedMath.FixToFloat(weapon.Meta.EmitHeight), 0);
        if (weapon.CurrentTarget?.Performer is { } target && Node.Get<LinkEffect>() is { } link)
            link.SetTarget(target.RootNode, new(0, target.Height / 2, 0));
    }
}
