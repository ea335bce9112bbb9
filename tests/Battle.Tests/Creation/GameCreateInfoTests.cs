/*
 * Checks how the data of a battle is built from its sources: the server's player list, the guide
 * map and the settings of an offline battle. Most tests inspect the created GameCreateInfo or
 * player data directly, while the guide map is also played to see a buff at work. The constructor
 * creates the Localization instance before each test.
 */
namespace Skirmish.Battle.Tests;

public class GameCreateInfoTests
{
    public GameCreateInfoTests() => Localization.CreateInstance();

    // The level of a human player is their rating divided by 150. The counterpart of a bot is at the mirrored position in the
    // list.
    [Theory]
    [InlineData(Msg.PVPMODE.ModeMain, 1u, new uint[] { 600 }, new[] { 4, 12, 6, 6 }, false)]
    [InlineData(Msg.PVPMODE.ModeMain, 3u, new uint[] { 600 }, new[] { 4, 4, 4, 4 }, true)]
    [InlineData(Msg.PVPMODE.Normal, 3u, new uint[] { 600, 1500 }, new[] { 4, 10, 10, 4 }, false)]
    [InlineData(Msg.PVPMODE.ModeRank, 3u, new uint[] { 600, 1500, 5000 }, new[] { 4, 10, 12, 4 }, true)]
    [InlineData(Msg.PVPMODE.ModeMain, 3u, new uint[0], new[] { 0, 0, 0, 0 }, true)]
    public void The_levels_of_bots_depend_on_the_ratings_of_the_human_players(
        Msg.PVPMODE mode, uint strength, uint[] ratings, int[] levels, bool adapts)
    {
        var info = new GameCreateInfo { PvpMode = mode };
        // The players are passed in reverse, from user4 to user1, so the expected order shows that
        // they get sorted by index. The first two are in camp 1, the others in camp 2, and those
        // without a rating are robots.
        GameCreateInfo.GeneratePvpRoles(info, "user2", [.. Enumerable.Range(0, 4).Reverse().Select(i => new Msg.PvpPlayerData
        {
            Id = $"user{i + 1}",
            Index = (uint)i + 1,
            Camp = i < 2 ? 1u : 2u,
            IsRobot = i >= ratings.Length,
            MMR = ratings.ElementAtOrDefault(i),
            StrengthLevel = strength,
        })]);

        // For the ratings 600 and 1500 the humans get 600 / 150 = 4 and 1500 / 150 = 10. The bot
        // in third place mirrors the second player and gets 10, and the fourth mirrors the first
        // and gets 4. A rating of 5000 would give 33 but is limited to 12. With a strength of 1
        // the bots do not mirror: the teammate gets 12 and the opponents 6.
        Assert.Equal(levels, info.PlayerDatas.Select(player => player.AiLvl));
        Assert.Equal(adapts, info.DynamicAiLevel);
        Assert.Equal(2u, info.HostPlayerId);

        // The opponents of a beginner get a buff that weakens them.
        Assert.Equal(strength < 3, info.PlayerDatas[2].ExtraBuffs.Count > 0);
    }

    // The fighter's own skill gives a similar buff, which ends with every hit.
    [Fact]
    public void The_healing_of_beginners_outlasts_deaths_and_hits()
    {
        using var battle = new PlayedMap(GameCreateInfo.CreateGuideMap2);
        var fighter = battle.Fighters[0];
        WholeBattle.Kill(fighter.OwnerPlayer!, null);
        // Leaves time for the revival, because the buff has to be present on the fighter after the
        // death.
        battle.RunSeconds(30);
        SkillFixture.Hit(fighter, battle.Fighters[^1], 1);
        battle.Run(1);
        Assert.True(fighter.Buff.HasBuff(GameConfig.Instance.Guide.SelfBuff));
    }

    [Fact]
    public void The_roles_props_and_skins_of_a_player_are_taken_from_the_servers_data()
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

        // Role 5 comes from the server and role 6 from the limited-time roles, while 9 is dropped
        // because it is not valid in this battle. Props are ordered by their key, so key 1 with id
        // 10 comes first. The frame id is 10000 plus the VIP level 3. A skin is the first entry of
        // its dress list, or 0 if the list is empty.
        var data = player.ToPlayerData(new() { ValidRoles = [5, 6], LimitTimeRoles = [5, 6, 9] });
        Assert.Equal([5u, 6u], data.ValidRoles.Select(role => role.Id));
        Assert.Equal([10u, 30u], data.PropList.Select(prop => prop.Value.Id));
        Assert.Equal((10003u, 7u, 0u), (data.PicFrameId, data.GraveSkin, data.GhostSkin));
    }

    [Fact]
    public void The_outfit_of_a_bot_is_determined_by_the_battle_id_and_each_outfit_is_used()
    {
        const uint Juggler = 14;
        var outfits = Tables.GetOutfits(Juggler);
        // With a single outfit the comparison below would prove nothing.
        Assert.True(outfits.Count > 1);
        Assert.Equal(outfits, Enumerable.Range(0, outfits.Count).Select(battle =>
        {
            // Consecutive battle ids must step through the outfits in their order. With three
            // outfits, the ids 3, 4 and 5 and the player index 2 give the first, second and third
            // outfit.
            var info = new GameCreateInfo { BattleId = (uint)(outfits.Count + battle), ValidRoles = [11, Juggler] };
            return new Msg.PvpPlayerData { Index = (uint)outfits.Count - 1 }.ToPlayerData(info).ValidRoles[1].SkinId;
        }));
    }

    [Theory]
    [InlineData(2u, new uint[] { 1, 2, 1, 2 })]
    [InlineData(3u, new uint[] { 2, 1, 2, 1 })]
    public void An_offline_battle_has_two_camps_and_every_player_has_all_valid_roles(uint battleId, uint[] camps)
    {
        var info = GameCreateInfo.CreateSinglePlayer(battleId, 1001, 4, agentLvl: 4);

        // The camps alternate, and the battle id decides who starts: the human player, who is
        // first, is in camp 1 for id 2 and in camp 2 for id 3.
        Assert.Equal(camps, info.PlayerDatas.Select(player => player.CampId));
        Assert.Equal([false, true, true, true], info.PlayerDatas.Select(player => player.IsComputer));
        Assert.All(info.PlayerDatas, player => Assert.Equal(info.ValidRoles, player.ValidRoles.Select(role => role.Id)));
        // If there were no valid roles, the comparison above would also succeed with empty lists.
        Assert.NotEmpty(info.ValidRoles);
    }
}
