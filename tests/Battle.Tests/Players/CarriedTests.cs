namespace Skirmish.Battle.Tests;

/// <summary>What players bring along, as it is in the tables.</summary>
public sealed class CarriedTests
{
    private const long One = FixedMath.One;

    [Fact]
    public void Every_thing_can_be_used_once_for_each_that_was_brought()
    {
        foreach (var thing in Tables.Props.Datas)
        {
            using var battle = new WholeBattle(4, info => info.PlayerDatas[0].PropList = [new(0, new() { Id = thing.Id, Count = 1 })]);
            battle.RunSeconds(2);
            battle.Players[0].TryUsePropItem(thing.Id);
            battle.RunSeconds(3);
            Assert.True(battle.Players[0].PropList.Single().LeftCnt == 0, thing.Name);
        }
    }

    [Fact]
    public void An_alarm_clock_is_for_friends()
    {
        using var battle = new WholeBattle(4, info => info.PlayerDatas[0].PropList = [new(0, new() { Id = 3, Count = 1 })]);
        battle.RunSeconds(2);
        foreach (var player in battle.Players)
            player.RoleEntity!.Transform2D.Pos = new Vector2d(12 * One, 10 * One);

        // Their homes mend nobody any more.
        battle.RunSeconds(1);
        foreach (var player in battle.Players)
            player.RoleEntity!.Unit!.HpAttr.SetBaseValue(One, null);
        battle.Players[0].TryUsePropItem(3);
        Assert.Equal([true, false, true, false], battle.Players.Select(player => player.RoleEntity!.Unit!.HpAttr.Value > 10 * One));
    }

    [Fact]
    public void A_battle_with_every_charm_in_every_pocket_ends_the_same_way_twice()
    {
        Localization.CreateInstance();
        Assert.Equal(Play(), Play());

        static ulong Play()
        {
            var info = GameCreateInfo.CreateSinglePlayer(3, 1001, 6, 4);
            foreach (var player in info.PlayerDatas)
            {
                player.IsComputer = true;
                player.CrystalPages = [new() { Id = 1, Crystals = [.. Tables.Runes.Datas.Select(charm => KeyValuePair.Create(charm.Id, 5u))] }];
            }
            var context = GameContext.Create(info.MapConfig.Mode);
            context.Initialize(info);
            context.Start();
            context.FrameSynchr.Advance(float.MaxValue, 200 * 25);
            Assert.True(context.Finished);
            var hash = StateHash.Of(context);
            context.Stop();
            context.Uninitialize();
            return hash;
        }
    }
}
