namespace Skirmish.Client;

/// <summary>A line to the player whom the unit attacks.</summary>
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

    /// <summary>Null while the weapon aims at anything but a player's unit.</summary>
    internal static Entity? PlayerTargetOf(Weapon? weapon) =>
        weapon?.CurrentTarget is { Unit: ComPlayerUnit } target ? target : null;
}
