namespace Skirmish.Client;

/// <summary>Draws a line to the player whom the unit attacks.</summary>
public sealed class AtkTargetLinkPerformer : EntitySubPerformer, IPresentationUpdator
{
    [Optional] public LinkEffect? Link;

    IPresentationUpdator? IPresentationUpdator.Prev { get; set; }
    IPresentationUpdator? IPresentationUpdator.Next { get; set; }

    public void UpdatePresentation()
    {
        if (Link)
            Link.Show(PlayerTargetOf(_entity.WeaponCtrl?.CurrentWeapon));
    }

    /// <summary>Returns null if the weapon has no target, or one that is not a player's unit.</summary>
    internal static Entity? PlayerTargetOf(Weapon? weapon) =>
        weapon?.CurrentTarget is { Unit: ComPlayerUnit } target ? target : null;
}
