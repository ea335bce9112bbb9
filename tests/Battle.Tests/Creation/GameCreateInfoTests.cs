namespace Skirmish.Battle.Tests;

public class GameCreateInfoTests
{
    public GameCreateInfoTests() => Localization.CreateInstance();

    // The level of a person is its rating by 150. Players are listed by camp: who stands where shows who is whose counterpart.
    [Theory]
    [InlineData(Msg.PVPMODE.ModeMain, 1u, new uint[] { 600 }, new[] { 4, 12, 6, 6 }, false)]
    [InlineData(Msg.PVPMODE.ModeMain, 3u, new uint[] { 600 }, new[] { 4, 4, 4, 4 }, true)]
    [InlineData(Msg.PVPMODE.Normal, 3u, new uint[] { 600, 1500 }, new[] { 4, 10, 10, 4 }, false)]
    [InlineData(Msg.PVPMODE.ModeRank, 3u, new uint[] { 600, 1500, 5000 }, new[] { 4, 10, 12, 4 }, true)]
    [InlineData(Msg.PVPMODE.ModeMain, 3u, new uint[0], new[] { 0, 0, 0, 0 }, true)]
    public void Computer_players_are_as_strong_as_the_people_they_meet(
        Msg.PVPMODE mode, uint strength, uint[] ratings, int[] levels, bool adapts)
    {
        var info = new GameCreateInfo { PvpMode = mode };
        GameCreateInfo.GeneratePvpRoles(info, "user2", [.. Enumerable.Range(0, 4).Reverse().Select(i => new Msg.PvpPlayerData
        {
            Id = $"user{i + 1}",
            Index = (uint)i + 1,
            Camp = i < 2 ? 1u : 2u,
            IsRobot = i >= ratings.Length,
            MMR = ratings.ElementAtOrDefault(i),
            StrengthLevel = strength,
        })]);

        Assert.Equal(levels, info.PlayerDatas.Select(player => player.AiLvl));
        Assert.Equal(adapts, info.DynamicAiLevel);
        Assert.Equal(2u, info.HostPlayerId);

        // Whoever is against a beginner hits less hard.
        Assert.Equal(strength < 3, info.PlayerDatas[2].ExtraBuffs.Count > 0);
    }

    [Fact]
    public void A_player_brings_his_roles_props_and_looks()
    {
        var player = new Msg.PvpPlayerData
        {
            VipLvl = 3,
            HeadPicFrame = 10000,
            Role = new() { Roles = { new Msg.RoleData { Id = 5 } } },
            PropList = new() { Props = { [3] = new() { Id = 30 }, [1] = new() { Id = 10 } } },
            Expression = new()
            {
                List =
                {
                    new Msg.CSDTPvpExpression { Type = Msg.ITEMTYPE.GravestoneSkin, DressList = { 7, 8 } },
                    new Msg.CSDTPvpExpression { Type = Msg.ITEMTYPE.GorlinSkin },
                },
            },
        };

        var data = player.ToPlayerData(new() { ValidRoles = [5, 6], LimitTimeRoles = [5, 6, 9] });
        Assert.Equal([5u, 6u], data.ValidRoles.Select(role => role.Id));
        Assert.Equal([10u, 30u], data.PropList.Select(prop => prop.Value.Id));
        Assert.Equal((10003u, 7u, 0u), (data.PicFrameId, data.GraveSkin, data.GhostSkin));
    }

    [Fact]
    public void Computer_players_wear_all_that_there_is_and_all_machines_dress_them_alike()
    {
        const uint Juggler = 14;
        var outfits = Tables.GetOutfits(Juggler);
        Assert.True(outfits.Count > 1);
        Assert.Equal(outfits, Enumerable.Range(0, outfits.Count).Select(battle =>
        {
            var info = new GameCreateInfo { BattleId = (uint)(outfits.Count + battle), ValidRoles = [11, Juggler] };
            return new Msg.PvpPlayerData { Index = (uint)outfits.Count - 1 }.ToPlayerData(info).ValidRoles[1].SkinId;
        }));
    }

    [Theory]
    [InlineData(2u, new uint[] { 1, 2, 1, 2 })]
    [InlineData(3u, new uint[] { 2, 1, 2, 1 })]
    public void A_battle_of_this_machine_has_two_sides_and_everyone_can_play_everything(uint battleId, uint[] camps)
    {
        var info = GameCreateInfo.CreateSinglePlayer(battleId, 1001, 4, agentLvl: 4);

        Assert.Equal(camps, info.PlayerDatas.Select(player => player.CampId));
        Assert.Equal([false, true, true, true], info.PlayerDatas.Select(player => player.IsComputer));
        Assert.All(info.PlayerDatas, player => Assert.Equal(info.ValidRoles, player.ValidRoles.Select(role => role.Id)));
        Assert.NotEmpty(info.ValidRoles);
    }
}
