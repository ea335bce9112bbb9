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

    private Entity[] Heroes => [.. _battle.Players.Select(player => player.RoleEntity!)];
    private Entity Hero => Heroes[0];
    private Entity Enemy => Heroes[1];

    public void Dispose() => _battle.Dispose();

    [Fact]
    public void A_wishbone_changes_health_with_the_nearest_enemy()
    {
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
        Assert.Equal([false, true, false, false], Heroes.Select(hero => hero.Buff.HasBuff(9001)));
    }

    [Fact]
    public void Lemonade_is_drunk_before_the_pocket_is_emptied()
    {
        Put(Powder);
        Put(Lemonade);
        Hero.Unit!.HpAttr.SetBaseValue(Hero.Unit.HpAttr.MaxValue / 5, null);
        Use();
        Assert.InRange(Hero.Unit.HpAttr.ValueRatio, One * 44 / 100, One * 46 / 100);
        Assert.Single(Hero.GetComponent<ComPropPackage>()!.PropList);
        Use();
        Assert.Empty(Hero.GetComponent<ComPropPackage>()!.PropList);
    }

    [Theory]
    [InlineData(100, true)]
    [InlineData(50, false)]
    public void The_hurt_find_no_costume_that_would_mend_them(int health, bool fits)
    {
        const uint Trunk = 977, OtherRole = 12;
        using var battle = WholeBattle.Of([11], info =>
        {
            info.ValidRoles.Add(OtherRole);
            info.PlayerDatas[0].ValidRoles.Add(new() { Id = OtherRole });
        });
        var player = battle.Players[0];
        player.ChangeRole(11);
        var hero = battle.LineUp(0)[0];
        hero.Unit!.HpAttr.SetBaseValue(hero.Unit.HpAttr.MaxValue * health / 100, null);
        battle.Context.EntityMgr.CreateEntity(new() { ResId = Trunk, Pos = hero.Transform2D.Pos });
        battle.Run(3);

        battle.Context.FrameSynchr.SendCommand(new CommandProp { PlayerID = player.ID });
        battle.Run(3);
        Assert.Equal((fits ? OtherRole : 11, fits), (player.RoleId, player.Stat.OtherStat2.ContainsKey(Msg.CONDTYPE.GetBuff)));
    }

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
