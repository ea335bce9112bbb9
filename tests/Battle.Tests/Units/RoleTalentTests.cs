/*
 * Finds talents without effect by playing one fixed fight per talent and comparing its numbers
 * with those of a fight without any. Fight puts a role against the same opponent, records damage,
 * speeds, health and other values at fixed moments and returns them as a list. The comparison
 * needs fights that run identically when nothing differs, so steps and distances must not depend
 * on the talent. A separate theory checks the exact size of two bonuses.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Compares fights with and without each talent of the lane battles.</summary>
public sealed class RoleTalentTests
{
    private const long One = FixedMath.One;
    /// <summary>
    /// The levels have options 0 and 1, so 7 settles a level without giving anything and thereby
    /// opens the next one.
    /// </summary>
    private const int NoOption = 7;
    private const uint Slowed = 9001;

    // Talents that need a second kettle, a beetle, experience or a bun, which do not exist in this fight.
    private static readonly (uint, int, int)[] Excluded = [(13, 4, 0), (15, 4, 0), (15, 4, 1), (24, 4, 1)];

    public static TheoryData<uint> Roles => [.. from role in Tables.Roles.Datas select role.Id];

    [Theory, MemberData(nameof(Roles))]
    public void Every_talent_changes_the_result_of_a_fight(uint role)
    {
        var resultsWithoutTalent = Fight(role, 1, NoOption);
        // Lists the talents whose numbers all equal those of the plain fight, so a failure shows
        // the text of each of them.
        Assert.Empty(
            from level in Enumerable.Range(1, 4)
            from option in Enumerable.Range(0, 2)
            where !Excluded.Contains((role, level, option)) && Fight(role, level, option).SequenceEqual(resultsWithoutTalent)
            select $"{level} {option}: {TalentOptionRes.GetLocalizadDesc(role, level, option)}");
    }

    /// <summary>Levels also increase these attributes, and the bonus of the talent must apply to the total.</summary>
    [Theory]
    [InlineData(612, 1, 0, AttrType.MaxHp, 120)]
    [InlineData(624, 3, 0, AttrType.AttackPointRatio, 118)]
    public void The_bonus_of_a_talent_is_as_high_as_described_at_the_highest_level(
        uint role, int level, int option, AttrType attr, int percent)
    {
        using var battle = WholeBattle.WithRoles([role, 12]);
        var fighter = battle.LineUp(0, 15)[0];
        fighter.GetComponent<ComExpUpgrade>()!.AddExp(2000 * One, null);
        for (var lower = 1; lower < level; lower++)
            fighter.Talent!.SetChoice(lower, NoOption);

        // Read after levelling up. If levels had raised 100 to 150, a bonus of 20 percent must
        // give 180; applied to the base alone it would give 170, which is only 113 percent.
        var before = fighter.Attr.GetAttrValue(attr);
        fighter.Talent!.SetChoice(level, option);
        Assert.Equal(percent, (int)Math.Round(100.0 * fighter.Attr.GetAttrValue(attr) / before));
    }

    /// <summary>Returns the results of a fight as numbers.</summary>
    private static List<long> Fight(uint role, int level, int option)
    {
        using var battle = WholeBattle.WithRoles([600 + role, 12]);
        var fighters = battle.LineUp(0, 15);
        var (fighter, opponent) = (fighters[0], fighters[1]);
        foreach (var entity in fighters)
            entity.Abnormity.Add(EntityAbnormityType.ForbidMove);

        var dealtDamage = 0L;
        // A thousandfold maximum, filled up in the next statement, keeps the opponent alive, so
        // that the damage can add up over the whole fight.
        opponent.Attr.ChangeAttr(AttrType.MaxHp, AttrParam.Mul1, 1000 * One, null, false);
        opponent.Unit!.HpAttr.SetBaseValue(opponent.Unit.HpAttr.MaxValue, null);
        opponent.Unit.SufferCallback += (Entity _, Entity? _, ref AttackInfo info) => dealtDamage += info.Damage;

        var weapon = fighter.WeaponCtrl!.CurrentWeapon!;
        // Read before the talents are chosen. The distances below are therefore the same in all
        // fights of a role, and a longer range shows as additional damage.
        var range = weapon.CastDistance;
        fighter.GetComponent<ComExpUpgrade>()!.AddExp(2000 * One, null);
        for (var lower = 1; lower < level; lower++)
            fighter.Talent!.SetChoice(lower, NoOption);
        fighter.Talent!.SetChoice(level, option);

        battle.Players[0].IsUsingWeapon = true;
        battle.RunSeconds(5);
        List<long> results =
            [dealtDamage, opponent.Attr.GetAttrValue(AttrType.MoveSpeed), weapon.ItemCountPerClip, fighter.Skill!.Skills.Count];
        for (var slot = 0; slot < 3; slot++)
        {
            var skill = fighter.Skill.GetSkillBySlot(slot)!;
            // Fills the store so that the skill can be cast at once, whatever was used before. The
            // ratio recorded after the cast then reveals talents that change how the store is used
            // or refilled.
            skill.SetStoreState(1, 0);
            battle.Run(2);
            skill.AiCastSkill(opponent, 0);
            battle.Run(20);
            // Blows against the fighter bring out talents that protect him or answer an attack.
            SkillFixture.Hit(fighter, opponent, 50, AttackFlag.NormalAttack);
            SkillFixture.Hit(fighter, opponent, 50, AttackFlag.NormalAttack);
            results.AddRange([skill.StoreRatio, fighter.Attr.GetAttrValue(AttrType.MoveSpeed), fighter.Unit!.HpAttr.Value]);
        }

        // Increases the distance until no attack reaches the target.
        for (var step = 0; step < 10; step++)
        {
            opponent.Buff.AddBuff(Slowed, 0, fighter, 1, 0);
            // The steps go from the weapon's plain range to 2.7 units beyond it. The recorded
            // damage is a running total, which stops growing once nothing reaches the opponent.
            opponent.Transform2D.Pos = fighter.Transform2D.Pos + new Vector2d(range + step * 3 * One / 10, 0);
            battle.Run(30);
            results.Add(dealtDamage);
        }

        // The kill comes last because talents may react to it; health and attack are read again
        // afterwards.
        WholeBattle.Kill(battle.Players[1], battle.Players[0]);
        battle.Run(2);
        return [.. results, fighter.Unit!.HpAttr.Value, fighter.Attr.GetAttrValue(AttrType.AttackPointRatio)];
    }
}
