/*
 * Renews the tower's forced target on each update while it is alive. A locked unit is kept while
 * the weapon can attack it in range. Otherwise the search goes from the team's recently hit heroes
 * to the recent attackers of each. The result goes to the weapon controller too, even when it is
 * null, so that an old lock ends.
 */
namespace Skirmish.Battle;

/// <summary>
/// A tower in the MOBA mode. If an enemy player attacks a hero of its team within its range, the tower only attacks that player until
/// they die or leave the range.
/// </summary>
[ResMeta(typeof(ResMetaGameUnit))]
public class ComMobaTowerUnit : ComGameUnit
{
    protected override UnitTypeFlag InternalUnitFlag => UnitTypeFlag.Tower | UnitTypeFlag.Building;

    protected override void UnitUpdateAlive()
    {
        base.UnitUpdateAlive();
        RefreshLockTarget();
    }

    public void RefreshLockTarget()
    {
        if (Entity.WeaponCtrl is not { CurrentWeapon: { } weapon } weapons)
            return;

        if (LockTarget.Value is not { } locked || !weapon.CanAttack(locked.Entity) || !IsInRange(weapon, locked.Entity))
            LockTarget = FindAttackerOfHeroes(weapon);

        weapons.LockTarget = LockTarget;
    }

    private ComGameUnit? FindAttackerOfHeroes(Weapon weapon)
    {
        if (Entity.GameContext.PlayerMgr.GetTeam(Entity.CampId) is not { } team)
            return null;

        // The first match in list order wins, not the nearest attacker.
        foreach (var player in team.PlayerList)
        {
            if (player.RoleEntity is { Unit: { } hero } role && IsRecent(hero.LastBeAttackFrame) && IsInRange(weapon, role)
                && FindAttacker(weapon, player) is { } attacker)
                return attacker;
        }

        return null;
    }

    private ComGameUnit? FindAttacker(Weapon weapon, BattlePlayer hurtPlayer)
    {
        foreach (var record in hurtPlayer.Stat.AtkerList)
        {
            if (IsRecent(record.Frame) && record.Player.RoleEntity is { } role && weapon.CanAttack(role) && IsInRange(weapon, role))
                return role.Unit;
        }

        return null;
    }

    /// <summary>
    /// Accepts the current and the previous frame: at frame 100, hits from 99 and 100 count and 98
    /// does not. Hits that land after the tower's update are thus seen in the next frame.
    /// </summary>
    private bool IsRecent(int frame) => frame >= FrameSynchr.CurrentFrame - 1;

    /// <summary>
    /// Measured from the weapon's attack position. A target exactly at the cast distance is out of
    /// range.
    /// </summary>
    private static bool IsInRange(Weapon weapon, Entity entity) =>
        entity.Transform2D.Pos.SqrDistance(weapon.AtkPos) < FixedMath.FixSquare(weapon.CastDistance);
}
