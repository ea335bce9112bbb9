/*
 * Plays two-fighter battles to check the effects of the talents of level 4. StartBattle has to run
 * first in each test, because it fills _battle, _fighter and _opponent, and Dispose relies on
 * _battle. Only _fighter gets talents there. Tests then cast skills with Cast or inject hits with
 * SkillFixture.Hit, and GetDamage measures the health that an action costs.
 */
using static Skirmish.Battle.Tests.SkillFixture;

namespace Skirmish.Battle.Tests;

/// <summary>The talents of the last level in lane battles. Each has the effect that its text describes.</summary>
public sealed class LastTalentTests : IDisposable
{
    private const long One = FixedMath.One;
    private const int LastLevel = 4;

    private WholeBattle _battle = null!;
    private Entity _fighter = null!;
    private Entity _opponent = null!;

    public void Dispose() => _battle.Dispose();

    /// <summary>
    /// Both options of each role. The test subtracts the 600 again to look up the description.
    /// </summary>
    public static IEnumerable<object[]> All =>
        from role in Tables.Roles.Datas
        from option in Enumerable.Range(0, 2)
        select new object[] { 600 + role.Id, option };

    [Theory, MemberData(nameof(All))]
    public void Every_talent_has_a_description_and_causes_no_errors_in_a_fight(uint role, int option)
    {
        StartBattle(role, option, tenthsAway: 20);
        for (var slot = 0; slot < 3; slot++)
            Cast(slot);
        Hit(_fighter, _opponent, 30);
        Hit(_opponent, _fighter, 30);
        // The fighter dies and the battle goes on for ten seconds, so effects that outlive their
        // owner or react to its death run too. The choice must survive this.
        _fighter.Unit!.GoDie(DeathReason.Hp, _opponent);
        _battle.RunSeconds(10);
        Assert.Equal(option, _fighter.Talent!.GetChoice(LastLevel));
        Assert.NotEqual("", TalentOptionRes.GetLocalizadDesc(role - 600, LastLevel, option));
    }

    [Theory]
    [InlineData(621, 0, 1, 140, "the target has not been damaged yet")]
    [InlineData(622, 0, 1, 125, "the target has more health")]
    [InlineData(623, 1, 5, 620, "every fifth attack is stronger")]
    [InlineData(624, 0, 1, 130, "the target is slowed")]
    public void Some_talents_increase_the_damage_under_a_condition(uint role, int option, int hits, int damage, string reason)
    {
        StartBattle(role, option, tenthsAway: 30);
        // The setup serves all the cases at once. The fighter's low health makes the target the
        // healthier one, and the buff provides the slowing. A plain hit deals 100, so 620 for five
        // hits means that the fifth one deals 220.
        _fighter.Unit!.HpAttr.SetBaseValue(100 * One, null);
        _opponent.Buff.AddBuff(9001, 0, _fighter, 1, 0);
        Assert.True(damage == GetDamage(_opponent, () => Repeat(hits, () => Hit(_opponent, _fighter, 100))), reason);
    }

    [Fact]
    public void The_crust_absorbs_most_of_every_fourth_attack()
    {
        StartBattle(612, 0, tenthsAway: 30);
        int TakeHit() => GetDamage(_fighter, () => Hit(_fighter, _opponent, 100));
        // The elements are evaluated from left to right, so the last value belongs to the fourth
        // attack.
        Assert.Equal([85, 85, 85, 25], [TakeHit(), TakeHit(), TakeHit(), TakeHit()]);
    }

    [Theory]
    [InlineData(20, true)]
    [InlineData(30, false)]
    public void Only_nearby_attackers_are_burnt(int tenthsAway, bool isBurnt)
    {
        StartBattle(612, 1, tenthsAway);
        // The fighter is hit, but the damage is measured on the opponent, who made the attack.
        Assert.Equal(isBurnt, GetDamage(_opponent, () => Hit(_fighter, _opponent, 10, flag: AttackFlag.NormalAttack)) > 0);
    }

    [Fact]
    public void Two_fighters_that_burn_attackers_do_not_burn_each_other_endlessly()
    {
        StartBattle(612, 1, tenthsAway: 20, opponentRole: 612);
        // Measured while only the fighter has the talent, as a limit for the second measurement.
        // If the burns triggered each other, the opponent would lose more than this.
        var firstDamage = Burn();
        ChooseTalents(_opponent, 1);
        Assert.InRange(Burn(), 1, firstDamage);

        int Burn() => GetDamage(_opponent, () => Hit(_fighter, _opponent, 10, flag: AttackFlag.NormalAttack));
    }

    [Fact]
    public void Brambles_reduce_the_damage_while_they_exist()
    {
        StartBattle(619, 0, tenthsAway: 45);
        Assert.Equal(100, GetDamage(_fighter, () => Hit(_fighter, _opponent, 100)));
        Cast(0);
        Assert.Equal(75, GetDamage(_fighter, () => Hit(_fighter, _opponent, 100)));
    }

    [Fact]
    public void Bees_damage_nearby_enemies()
    {
        StartBattle(620, 0, tenthsAway: 30);
        // Nothing is cast or hit here, so the damage comes from the talent alone.
        Assert.InRange(GetDamage(_opponent, () => _battle.RunSeconds(3)), 18, 90);
    }

    [Fact]
    public void Bees_do_not_sting_while_the_hive_is_dead()
    {
        StartBattle(620, 0, tenthsAway: 30);
        _battle.RunSeconds(1);
        _fighter.Unit!.GoDie(DeathReason.Hp, _opponent);
        _battle.Run(2);
        // The opponent may regain health in this time, so a negative result is accepted.
        Assert.InRange(GetDamage(_opponent, () => _battle.RunSeconds(3)), int.MinValue, 0);
    }

    [Fact]
    public void Two_kettles_can_exist_at_the_same_time()
    {
        StartBattle(613, 0, tenthsAway: 30);
        Cast(0);
        // Gives the skill the same store state as StartBattle does, so that the second cast starts
        // like the first.
        _fighter.Skill!.GetSkillBySlot(0)!.SetStoreState(1, 0);
        _battle.Run(2);
        Cast(0);
        Assert.Equal(2, _battle.Context.EntityMgr.EntityList.Count(entity => entity.ResID == 1310 && !entity.Destroyed));
    }

    [Fact]
    public void Using_a_skill_heals_the_mouse()
    {
        StartBattle(625, 0, tenthsAway: 90);
        Cast(0);
        var mouse = _battle.Context.EntityMgr.EntityList.First(entity => entity.ResID == 2510).Unit!;
        // With almost no health left, the mouse can only reach its maximum if the skill heals it
        // completely.
        mouse.HpAttr.SetBaseValue(One, null);
        Cast(1);
        Assert.Equal(mouse.HpAttr.MaxValue, mouse.HpAttr.Value);
    }

    [Fact]
    public void The_encore_heals_the_drummer()
    {
        StartBattle(623, 0, tenthsAway: 90);
        _fighter.Unit!.HpAttr.SetBaseValue(100 * One, null);
        Cast(2);
        // Starting from 100, the encore must restore 120 to 140 points by the time Cast returns.
        Assert.InRange(_fighter.Unit.HpAttr.Value / One, 220, 240);
        Assert.Single(_fighter.Talent!.GetSkillNotes(2303));
    }

    private void StartBattle(uint role, int option, int tenthsAway, uint opponentRole = 12)
    {
        _battle = WholeBattle.WithRoles([role, opponentRole]);
        var fighters = _battle.LineUp(0, tenthsAway);
        (_fighter, _opponent) = (fighters[0], fighters[1]);

        ChooseTalents(_fighter, option);
        // The skills are made ready after the talents have been chosen, and two frames pass before
        // a test acts.
        foreach (var skill in _fighter.Skill!.Skills)
            skill.SetStoreState(1, 0);
        _battle.Run(2);
    }

    private static void ChooseTalents(Entity fighter, int option)
    {
        // The experience comes first, so that the fighter has the level for its choices. Levels 1
        // to 3 take option 0, and only level 4 varies.
        fighter.GetComponent<ComExpUpgrade>()!.AddExp(2000 * One, null);
        for (var level = 1; level < LastLevel; level++)
            fighter.Talent!.SetChoice(level, 0);
        fighter.Talent!.SetChoice(LastLevel, option);
    }

    private void Cast(int slot)
    {
        _fighter.Skill!.GetSkillBySlot(slot)!.AiCastSkill(_opponent, 0);
        // 40 frames let the skill take effect, so time-based effects also progress during a cast.
        _battle.Run(40);
    }

    private static void Repeat(int times, Action action)
    {
        for (var i = 0; i < times; i++)
            action();
    }

    /// <summary>
    /// Returns whole points, rounded toward zero, and a negative number if the entity gained
    /// health.
    /// </summary>
    private static int GetDamage(Entity entity, Action action)
    {
        var before = entity.Unit!.HpAttr.Value;
        action();
        return (int)((before - entity.Unit.HpAttr.Value) / One);
    }
}
