/*
 * Checks which roles a player can choose, how a random role is found if others are taken, and how
 * the time in a role is counted. AddPlayer gets the id, the team and then the roles that the
 * player owns. The rules are set in the creation info and the options of the shared context before
 * the players are added.
 */
namespace Skirmish.Battle.Tests;

public sealed class RoleChoiceTests : BattleFixture
{
    [Theory]
    [InlineData(RoleListType.Owned, new uint[] { 1, 2 }, new uint[0], new uint[0], new uint[] { 2 })]
    [InlineData(RoleListType.Owned, new uint[] { 1, 2 }, new uint[0], new uint[] { 3, 4 }, new uint[] { 2, 3, 4 })]
    [InlineData(RoleListType.Owned, new uint[0], new uint[] { 2 }, new uint[] { 2 }, new uint[] { 3, 2 })]
    [InlineData(RoleListType.All, new uint[0], new uint[] { 5 }, new uint[0], new uint[] { 1, 2 })]
    public void The_options_determine_which_roles_a_player_can_choose(
        RoleListType type, uint[] allowed, uint[] forbidden, uint[] free, uint[] expected)
    {
        // The player owns the roles 2 and 3. The allowed roles 1 and 2 leave only 2, while an
        // empty list allows everything. Free roles are appended even if they are not allowed or
        // are forbidden: forbidding 2 leaves 3, and the free 2 follows it. With the type All, the
        // valid roles 1, 2 and 5 are the base instead of the owned ones.
        Context.CreateInfo.ValidRoles = [1, 2, 5];
        Context.Options.Set(new()
        {
            RoleListType = type, RoleList = [.. allowed], ForbidRoleList = [.. forbidden], FreeRoleList = [.. free],
        });

        Assert.Equal(expected, AddPlayer(1, 1, 2, 3).ValidRoles.Select(role => role.Id));
    }

    [Fact]
    public void A_random_role_is_one_that_no_team_mate_has()
    {
        Context.CreateInfo.CanChooseSameRole = false;
        var player = AddPlayer(1, 1, 1, 2, 3);
        var teamMate = AddPlayer(2, 1, 1, 2, 3);
        // An opponent has role 3, which must not keep the player from getting it.
        AddPlayer(3, 2, 3).ChangeRole(3);
        player.ChangeRole(1);
        teamMate.ChangeRole(2);

        player.RandomChangeValidRole();
        Assert.Equal(3u, player.RoleId);

        // No role is free for the last player. They still get one if they have none, and otherwise keep theirs.
        AddPlayer(4, 1, 1).ChangeRole(1);
        var last = AddPlayer(5, 1, 1, 2, 3);
        last.RandomChangeValidRole();
        var roleId = last.RoleId;
        Assert.InRange(roleId, 1u, 3u);
        last.RandomChangeValidRole();
        Assert.Equal(roleId, last.RoleId);
    }

    [Fact]
    public void Bots_do_not_take_the_roles_of_human_players_during_the_role_selection()
    {
        Context.CreateInfo.CanChooseSameRole = false;
        Context.Options.Set(new() { RoleChooseType = RoleChooseType.ChooseAtHome });
        AddPlayer(1, 1, 1, 2);
        var bot = AddBot(2, 1, 1, 2, 3);
        // The choice is random, so a single correct result could be luck. Role 0 is set each time
        // because a bot that has a role could simply keep it.
        for (var i = 0; i < 20; i++)
        {
            bot.ChangeRole(0);
            bot.RandomChangeValidRole();
            Assert.Equal(3u, bot.RoleId);
        }

        // A bot must have a role, even if none is free.
        var second = AddBot(3, 1, 1, 2);
        second.RandomChangeValidRole();
        Assert.InRange(second.RoleId, 1u, 2u);
    }

    [Fact]
    public void The_time_in_a_role_only_counts_while_the_player_is_online()
    {
        var player = AddPlayer(1, 1, 1, 2);
        player.ChangeRole(1);
        Run(250);
        player.ChangeRole(2);
        Run(25);
        player.IsOnline = false;
        Run(100);

        // The role statistics are in seconds: 250 frames are 10 seconds, and 25 frames are one.
        // The 100 frames after the player went offline are missing.
        Assert.Equal([(1u, 10u), (2u, 1u)], player.CollectRoleStats().Select(stat => (stat.Id, stat.UseTime)));
        Assert.Equal(250, Context.Statistics.GetRoleStat(1, 1, false)!.UseFrame);
    }
}
