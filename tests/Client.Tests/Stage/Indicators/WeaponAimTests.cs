/*
 * Places an enemy diagonally beside the host and aims the weapon along the X axis. The weapon
 * picks that enemy as its target, yet the indicator strip must keep to the direction of aiming.
 */
using Skirmish.Client.Tests.Performers;

namespace Skirmish.Client.Tests.Indicators;

public sealed class WeaponAimTests : BattleSceneTest
{
    [Fact]
    public void The_strip_of_a_weapon_points_where_the_player_aims_and_not_at_an_enemy_next_to_it()
    {
        var (hero, enemy) = (GameStuff.HostEntity!, FindHero(enemy: true));

        // Fighters cannot leave their base before the battle has started.
        while (GameStuff.GameContext!.Map.GetBornPoint(enemy.CampId)!.Locked)
            Frames(1);
        enemy.Transform2D.SetPosition(hero.Transform2D.Pos + new Vector2d(FixedMath.One, FixedMath.One), TransformType.Warp, null);
        Frames(3);
        var weapon = hero.WeaponCtrl!.CurrentWeapon!;
        var indicator = GameObjectPoolMgr.Alloc(weapon.IndicatorResPath)!.Get<DirWeaponIndicator>()!;

        indicator.UpdateWeapon(weapon, Vector2.UnitX);

        // Proves that there is a target which could pull the strip away. Aiming along X gives 270,
        // while a strip turned to the enemy would be 45 degrees off.
        Assert.Equal(enemy, weapon.FindTarget(new Vector2d(Vector2.UnitX)));
        Assert.Equal(270, MathF.Round(indicator.RotNode.LocalAngle));
    }
}
