/*
 * Checks filters that ask about units, bullets and skills, with the bullet as the target. The
 * constructor fires a bullet with known properties, and the rows of Filters state whether it
 * passes. Some rows select its owner or the source instead.
 */
namespace Skirmish.Battle.Tests;

/// <summary>The source is a living unit, and the target a bullet that it has fired and that has moved by 3 units.</summary>
public sealed class UnitFilterTests : BulletFixture
{
    private readonly Entity _source;
    private readonly Entity _bullet;

    public UnitFilterTests()
    {
        _source = CreateUnit(1, camp: 1);
        var meta = new ResDirBullet { AtkFlag = AttackFlag.Crit, MaxDistance = 20 * One };
        _bullet = Fire<ComDirBullet>(meta, new() { TargetDirAxis = Vector2d.Right });
        // Makes EntitySelection.TargetOwner lead to the living unit, which TfAlive accepts while
        // it rejects the bullet itself.
        _bullet.DirectOwner = _source;
        // The bullet is moved by hand, without a frame. TfBulletMoveDist passes by default and
        // fails at 3, so the distance must exceed the limit.
        _bullet.Transform2D.Pos += Vector2d.Right * 3;
    }

    /// <summary>
    /// The bullet carries the Crit flag, so TfBulletAttackFlag passes only when asked for it.
    /// TfEntityState counts the bullet as alive, unlike TfAlive.
    /// </summary>
    public static TheoryData<TargetFilterRes, bool> Filters => new()
    {
        { Filter<TfAlive>(), false },
        { Filter<TfAlive>(new TfAliveMeta { Ent = EntitySelection.TargetOwner }), true },
        { Filter<TfEntityState>(new TfEntityStateMeta { Type = EntityCheckType.Alive }), true },
        { Filter<TfUnitType>(), false },
        { Filter<TfUnitType>(new TfUnitTypeMeta { Tgt = EntitySelection.Executer, Type = UnitTypeFlag.Device }), true },
        { Filter<TfSelection>(), true },
        { Filter<TfAttackTime>(), false },
        { Filter<TfMaxLevel>(), true },
        { Filter<TfTalentOption>(), false },
        { Filter<TfBulletAttackFlag>(new TfBulletAttackFlagMeta { Flag = AttackFlag.Crit }), true },
        { Filter<TfBulletAttackFlag>(), false },
        { Filter<TfBulletHitUnitCnt>(new TfBulletHitUnitCntMeta { Cnt = 1 }), true },
        { Filter<TfBulletMoveDist>(), true },
        { Filter<TfBulletMoveDist>(new TfBulletMoveDistMeta { Val = 3 * One }), false },
        { Filter<TfSkillEntity>(), false },
        { Filter<TfSkillEntityCount>(new TfSkillEntityCountMeta { Val = 1 }), true },
    };

    [Theory]
    [MemberData(nameof(Filters))]
    public void A_filter_accepts_or_rejects_the_target(TargetFilterRes filter, bool passes) =>
        Assert.Equal(passes, TargetFilter.Check([filter], Context, _source, _bullet));
}
