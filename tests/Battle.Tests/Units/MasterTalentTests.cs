/*
 * Plays whole battles to test the fourth-level talents of lane heroes, reading health, entities or
 * notes afterwards. A test calls Meet first, which builds the battle, places two fighters and
 * teaches the hero the option under test. Cast and Hit then drive the fight, and LostBy turns the
 * health before and after an action into whole points. The battle and both fighters live in fields
 * that Meet fills, and Dispose needs that battle, so a test cannot leave Meet out.
 */
using static Skirmish.Battle.Tests.SkillFixture;

namespace Skirmish.Battle.Tests;

/// <summary>The last talents of lane battles, which change how a hero is played: each does what its text says.</summary>
public sealed class MasterTalentTests : IDisposable
{
    private const long One = FixedMath.One;
    private const int MasterLevel = 4;

    private WholeBattle _battle = null!;
    private Entity _hero = null!;
    private Entity _other = null!;

    public void Dispose() => _battle.Dispose();

    /// <summary>
    /// A hero's unit id is the role's table id plus 600, so role 12 fights as 612. The theory
    /// subtracts the 600 again to look up the talent's text.
    /// </summary>
    public static IEnumerable<object[]> All =>
        from role in Tables.Roles.Datas
        from option in Enumerable.Range(0, 2)
        select new object[] { 600 + role.Id, option };

    [Theory, MemberData(nameof(All))]
    public void Every_talent_lives_through_a_fight(uint role, int option)
    {
        Meet(role, option, tenthsAway: 20);
        for (var slot = 0; slot < 3; slot++)
            Cast(slot);
        Hit(_hero, _other, 30);
        Hit(_other, _hero, 30);
        // The hero dies and time goes on, so that effects which react to his death or outlast it
        // run too. His choice must survive that.
        _hero.Unit!.GoDie(DeathReason.Hp, _other);
        _battle.RunSeconds(10);
        Assert.Equal(option, _hero.Talent!.GetChoice(MasterLevel));
        Assert.NotEqual("", TalentOptionRes.GetLocalizadDesc(role - 600, MasterLevel, option));
    }

    [Theory]
    [InlineData(621, 0, 1, 140, "nobody has hurt him yet")]
    [InlineData(622, 0, 1, 125, "he has more health")]
    [InlineData(623, 1, 5, 620, "every fifth")]
    [InlineData(624, 0, 1, 130, "he is slowed")]
    public void Some_hit_harder(uint role, int option, int hits, int damage, string why)
    {
        Meet(role, option, tenthsAway: 30);
        // The hero's low health and the slowing buff on the victim are set up for all rows, though
        // a row needs at most one of them. A plain hit takes 100, so 620 from five hits is 120
        // above the ordinary 500.
        _hero.Unit!.HpAttr.SetBaseValue(100 * One, null);
        _other.Buff.AddBuff(9001, 0, _hero, 1, 0);
        Assert.True(damage == LostBy(_other, () => Repeat(hits, () => Hit(_other, _hero, 100))), why);
    }

    [Fact]
    public void A_good_crust_takes_most_of_every_fourth_blow()
    {
        Meet(612, 0, tenthsAway: 30);
        int Blow() => LostBy(_hero, () => Hit(_hero, _other, 100));
        // The blows land from left to right: the first three lose 15 of their 100 points, the
        // fourth loses 75.
        Assert.Equal([85, 85, 85, 25], [Blow(), Blow(), Blow(), Blow()]);
    }

    [Theory]
    [InlineData(20, true)]
    [InlineData(30, false)]
    public void Only_who_is_near_gets_burnt(int tenthsAway, bool isBurnt)
    {
        Meet(612, 1, tenthsAway);
        Assert.Equal(isBurnt, LostBy(_other, () => Hit(_hero, _other, 10, flag: AttackFlag.NormalAttack)) > 0);
    }

    [Fact]
    public void Two_who_burn_do_not_burn_each_other_for_ever()
    {
        Meet(612, 1, tenthsAway: 20, other: 612);
        // Only the hero has learned to burn at this point. Once the other has too, the same hit
        // must still cost it something, but no more than before; burns that answered burns would
        // raise the number.
        var once = Burn();
        Learn(_other, 1);
        Assert.InRange(Burn(), 1, once);

        int Burn() => LostBy(_other, () => Hit(_hero, _other, 10, flag: AttackFlag.NormalAttack));
    }

    [Fact]
    public void Brambles_protect_for_as_long_as_they_stand()
    {
        Meet(619, 0, tenthsAway: 45);
        Assert.Equal(100, LostBy(_hero, () => Hit(_hero, _other, 100)));
        Cast(0);
        // The same blow cost 100 before the cast, so the protection of a quarter depends on what
        // the skill puts up.
        Assert.Equal(75, LostBy(_hero, () => Hit(_hero, _other, 100)));
    }

    [Fact]
    public void Bees_sit_down_on_whoever_comes_near()
    {
        Meet(620, 0, tenthsAway: 30);
        Assert.InRange(LostBy(_other, () => _battle.RunSeconds(3)), 18, 90);
    }

    [Fact]
    public void There_is_room_for_two_kettles()
    {
        Meet(613, 0, tenthsAway: 30);
        Cast(0);
        // Refilling the store by hand allows a second cast without waiting for the cooldown.
        _hero.Skill!.GetSkillBySlot(0)!.SetStoreState(1, 0);
        _battle.Run(2);
        Cast(0);
        Assert.Equal(2, _battle.Context.EntityMgr.EntityList.Count(entity => entity.ResID == 1310 && !entity.Destroyed));
    }

    [Fact]
    public void A_mouse_is_mended_by_every_skill()
    {
        Meet(625, 0, tenthsAway: 90);
        Cast(0);
        var mouse = _battle.Context.EntityMgr.EntityList.First(entity => entity.ResID == 2510).Unit!;
        // With one point of health left, the second skill has to mend the mouse completely to
        // pass.
        mouse.HpAttr.SetBaseValue(One, null);
        Cast(1);
        Assert.Equal(mouse.HpAttr.MaxValue, mouse.HpAttr.Value);
    }

    [Fact]
    public void An_encore_mends_the_drummers_side()
    {
        Meet(623, 0, tenthsAway: 90);
        _hero.Unit!.HpAttr.SetBaseValue(100 * One, null);
        Cast(2);
        Assert.InRange(_hero.Unit.HpAttr.Value / One, 220, 240);
        Assert.Single(_hero.Talent!.GetSkillNotes(2303));
    }

    private void Meet(uint role, int option, int tenthsAway, uint other = 12)
    {
        _battle = WholeBattle.Of([role, other]);
        var heroes = _battle.LineUp(0, tenthsAway);
        (_hero, _other) = (heroes[0], heroes[1]);

        Learn(_hero, option);
        foreach (var skill in _hero.Skill!.Skills)
            skill.SetStoreState(1, 0);
        _battle.Run(2);
    }

    private static void Learn(Entity hero, int option)
    {
        // The experience must come first and the levels must be chosen in ascending order, because
        // a choice for a locked level, or one above an open choice, is ignored.
        hero.GetComponent<ComExpUpgrade>()!.AddExp(2000 * One, null);
        for (var level = 1; level < MasterLevel; level++)
            hero.Talent!.SetChoice(level, 0);
        hero.Talent!.SetChoice(MasterLevel, option);
    }

    private void Cast(int slot)
    {
        _hero.Skill!.GetSkillBySlot(slot)!.AiCastSkill(_other, 0);
        _battle.Run(40);
    }

    private static void Repeat(int times, Action action)
    {
        for (var i = 0; i < times; i++)
            action();
    }

    private static int LostBy(Entity entity, Action action)
    {
        var before = entity.Unit!.HpAttr.Value;
        action();
        // The division drops fractions of a point, and health regained during the action lowers
        // the result.
        return (int)((before - entity.Unit.HpAttr.Value) / One);
    }
}
