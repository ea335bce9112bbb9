/*
 * Puts a shield between a bullet and its target and checks who takes the 7 damage. The bullet
 * starts at x = 1, the shield covers x = 4 to 6 and the target stands at 8.
 */
namespace Skirmish.Battle.Tests;

public sealed class ShieldTests : BulletFixture
{
    private const uint Shield = 900123;

    /// <summary>
    /// A height of exactly 2 units is still blocked, and the smallest step above it passes. A
    /// shield of camp 1 lets even a bullet at height 0 through.
    /// </summary>
    [Theory]
    [InlineData(2, 2_000_000, 100, 7)]
    [InlineData(2, 2_000_001, 93, 0)]
    [InlineData(1, 0, 93, 0)]
    public void A_shield_blocks_low_bullets_of_other_camps(uint camp, long height, long hp, long damage)
    {
        var body = CircleBody(PhysicsLayer.Shield, radius: One);
        body.TargetMask = PhysicsLayer.Bullet;
        Define(Shield, Com<ComTransform2D>(), Com<ComPhysics2D>(body), Com<ComShield>());
        // The owner at x = 20 is out of range, so damage to it could only come through the shield.
        var (target, owner) = (CreateUnit(8), CreateUnit(20));
        var shield = Context.EntityMgr.CreateEntity(new()
        {
            ResId = Shield, Owner = owner, CampId = camp, Pos = new(5 * One, 5 * One),
        })!;
        var eventDamage = 0L;
        shield.GetComponent<ComShield>()!.SufferDamageEvent += (_, _, taken) => eventDamage += taken;
        var callbackDamage = 0L;
        owner.Unit!.SufferCallback += (Entity victim, Entity? _, ref AttackInfo info) =>
            callbackDamage += victim == shield ? info.Damage : 0;

        var bullet = Fire<ComDirBullet>(
            new ResDirBullet { AttackPoint = 7 * One, MaxDistance = 10 * One },
            new BulletDynamicData { TargetDirAxis = Vector2d.Right }, PhysicsLayer.Body);
        bullet.Transform2D.HeightPos = height;
        Run(25);
        Assert.Equal((hp, damage, damage), (Hp(target), eventDamage / One, callbackDamage / One));
        Assert.Equal(100, Hp(owner));
    }
}
