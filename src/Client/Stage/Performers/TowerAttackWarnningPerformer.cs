namespace Skirmish.Client;

/// <summary>
/// Warns the followed player about a tower: shows its range if the player is close to it, and a line if the tower attacks the player.
/// </summary>
public sealed class TowerAttackWarnningPerformer : EntitySubPerformer, IPresentationUpdator
{
    public LinkEffect Link;

    /// <summary>Scaled to the range.</summary>
    public SceneNode ScaleNode;
    public SceneNode WarnNode;
    public SceneNode AtkNode;

    /// <summary>Distance outside the range at which the warning starts.</summary>
    public long WarningExtDist = 2 * FixedMath.One;

    IPresentationUpdator? IPresentationUpdator.Prev { get; set; }
    IPresentationUpdator? IPresentationUpdator.Next { get; set; }

    public void UpdatePresentation()
    {
        var weapon = _entity.WeaponCtrl?.CurrentWeapon;
        var target = AtkTargetLinkPerformer.PlayerTargetOf(weapon);
        Link.Show(target);

        var player = _entity.CampId == GameStuff.LockCamp ? null : GameStuff.LockEntity;
        var attacked = player != null && target == player;
        var warned = !attacked && weapon != null && player != null && IsNear(player, weapon);
        AtkNode.SetActive(attacked);
        WarnNode.SetActive(warned);
        if (attacked || warned)
            ScaleNode.LocalScale = new(2 * FixedMath.FixToFloat(weapon!.CastDistance) / _entity.Performer!.ScaleNode.LocalScale.X);
    }

    private bool IsNear(Entity player, Weapon weapon) =>
        _entity.Transform2D.Pos.SqrDistance(player.Transform2D.Pos) < FixedMath.FixSquare(weapon.CastDistance + WarningExtDist);
}
