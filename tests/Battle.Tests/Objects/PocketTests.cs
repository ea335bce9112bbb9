/*
 * Plays a battle of four heroes with the game's own resources and checks what a thing does once it
 * is used. Put creates the thing under the first hero and runs frames until he has touched it; Use
 * then sends the command of his player, so the effect passes through the same frame loop as in a
 * game. The tests compare health, positions, buffs or skills afterwards.
 */
namespace Skirmish.Battle.Tests;

/// <summary>The things that go into a hero's pocket, as they come down in battles, and what he can use on the spot.</summary>
public sealed class PocketTests : IDisposable
{
    private const long One = FixedMath.One;
    private const uint Wishbone = 303, PaperPlane = 304, Powder = 305, Lemonade = 306;

    private readonly WholeBattle _battle = WholeBattle.Of([11, 11, 11, 11]);

    public PocketTests()
    {
        _battle.LineUp(0, 30, 60, 90);
        _battle.RunSeconds(1);
    }

    /// <summary>
    /// Reads the role entities anew at each access, so a hero whose entity was replaced would be
    /// noticed.
    /// </summary>
    private Entity[] Heroes => [.. _battle.Players.Select(player => player.RoleEntity!)];
    private Entity Hero => Heroes[0];
    private Entity Enemy => Heroes[1];

    public void Dispose() => _battle.Dispose();

    [Fact]
    public void A_wishbone_changes_health_with_the_nearest_enemy()
    {
        // Starts at a tenth of the health, so that after the exchange the hero is almost full and
        // the enemy has 10 to 12 %.
        Hero.Unit!.HpAttr.SetBaseValue(Hero.Unit.HpAttr.MaxValue / 10, null);
        PickUpAndUse(Wishbone);
        Assert.InRange(Hero.Unit.HpAttr.ValueRatio, One * 99 / 100, One);
        Assert.InRange(Enemy.Unit!.HpAttr.ValueRatio, One / 10, One * 12 / 100);
    }

    [Fact]
    public void A_paper_plane_lands_beside_the_nearest_friend()
    {
        PickUpAndUse(PaperPlane);
        Assert.InRange(Hero.Transform2D.Pos.Distance(Heroes[2].Transform2D.Pos), 0, One);
    }

    [Fact]
    public void Powder_is_for_those_who_are_too_near()
    {
        PickUpAndUse(Powder);
        // The heroes at 0 and 60 are friends; of the others, the one at 30 is near enough and the
        // one at 90 is not.
        Assert.Equal([false, true, false, false], Heroes.Select(hero => hero.Buff.HasBuff(9001)));
    }

    [Fact]
    public void Lemonade_is_drunk_before_the_pocket_is_emptied()
    {
        Put(Powder);
        Put(Lemonade);
        Hero.Unit!.HpAttr.SetBaseValue(Hero.Unit.HpAttr.MaxValue / 5, null);
        Use();
        // Health rises from 20 % to about 45 %, while the pocket still holds a thing for the
        // second use.
        Assert.InRange(Hero.Unit.HpAttr.ValueRatio, One * 44 / 100, One * 46 / 100);
        Assert.Single(Hero.GetComponent<ComPropPackage>()!.PropList);
        Use();
        Assert.Empty(Hero.GetComponent<ComPropPackage>()!.PropList);
    }

    [Fact]
    public void Whoever_dresses_up_has_other_tricks_for_a_while_and_is_who_he_was()
    {
        const uint Trunk = 977;
        var (hero, own) = (Hero, Tricks());
        Put(Trunk);
        // Carrying the costume for 8 seconds must not change the skills; it takes the command to
        // put it on.
        _battle.RunSeconds(8);
        Assert.Equal(own, Tricks());

        Use();
        Assert.Empty(own.Intersect(Tricks()));
        Assert.Equal([1], _battle.Players[0].Stat.OtherStat2[Msg.CONDTYPE.GetBuff].Values);

        _battle.RunSeconds(16);
        Assert.Same(hero, Hero);
        Assert.Equal(own, Tricks());
    }

    /// <summary>
    /// Copies the ids into a new list, so that an earlier result can be compared after the slots
    /// have changed.
    /// </summary>
    private List<uint> Tricks() => [.. Hero.Skill!.Slots.Select(slot => slot.Skill!.Res.ResId)];

    private void PickUpAndUse(uint thing)
    {
        Put(thing);
        Use();
    }

    private void Put(uint thing)
    {
        _battle.Context.EntityMgr.CreateEntity(new() { ResId = thing, Pos = Hero.Transform2D.Pos });
        _battle.Run(3);
    }

    private void Use()
    {
        _battle.Context.FrameSynchr.SendCommand(new CommandProp { PlayerID = _battle.Players[0].ID });
        _battle.Run(3);
    }
}
