using Skirmish.Battle;
using Skirmish.Lobby;

namespace Skirmish.Backend.Tests;

/// <summary>Actions in a battle of each mode, and the progress that the lobby shows afterwards.</summary>
public sealed class ProgressInBattleTests
{
    private const string Name = "pip";
    private const int Health = 100;

    /// <summary>The player makes one kill and one assist, and heals a teammate, if there is one, and themselves.</summary>
    [Fact]
    public void Progress_is_counted_once_in_every_mode_and_displayed_correctly()
    {
        foreach (var map in Tables.MapInfo.Datas.DistinctBy(map => map.Type))
        {
            using var host = new TestHost();
            using var pip = new DailyPlayer(host, Name);
            pip.Account.Login.Task.Tasks.Clear();
            pip.Account.Login.Task.Tasks.AddRange(Tables.Tasks.Datas.Select(task => new Msg.CSDTTaskItem { Id = task.Id }));
            pip.LogInAgain();
            Play(host, map, FightAndHeal);

            var (opponents, friends) = (map.Mode != Msg.PVPMODE.Pve, map.Mode != Msg.PVPMODE.ModeEscapeKill);
            var expected = new[]
            {
                (Msg.CONDTYPE.ChallengePvp, 1), (Msg.CONDTYPE.ModeCumulativeKill, opponents ? 1 : 0),
                (Msg.CONDTYPE.CumulativeAssist, opponents && friends ? 1 : 0),
                (Msg.CONDTYPE.CumulativeCureOthers, friends ? Health * GameCommon.DamageDisplayFactor : 0),
            };
            foreach (var (type, count) in expected)
            {
                var task = Tables.Tasks.Datas.Last(task => task.Cond.Type == type).Id;
                var counted = pip.Account.Login.Task.Tasks.First(item => item.Id == task).CurrTaskProgress;
                Assert.True(counted == count && TaskMgr.Instance.GetTaskInfoById(task)!.CurProg == count, $"{map.Type}: {type} {counted}");
            }
            var shown = AchievementMgr.Instance.AllGroupDatas.SelectMany(group => group.Items)
                .ToDictionary(achievement => achievement.ID, achievement => (uint)achievement.CurProg);
            Assert.All(pip.Account.Login.Achievement.Achievements, item => Assert.Equal(item.CurrTaskProgress, shown[item.Id]));
        }
    }

    private static void Play(TestHost host, Msg.MapData map, Action<GameContext> act)
    {
        host.Server.Matchmaking.ForcedMap = map.Id;
        host.Players[0].Play(map.Mode);
        host.Run(() => host.Server.Battles is [{ Battle: { } battle }]
            && battle.PlayerMgr.PlayerList.TrueForAll(player => player.RoleEntity != null));

        var relay = host.Server.Battles[0];
        BattleHost.RunIsolated(() => act(relay.Battle!));
        relay.EndNow();
        host.Run(() => relay.IsOver);
        host.Run(seconds: 0.5);
    }

    private static void FightAndHeal(GameContext battle)
    {
        var players = battle.PlayerMgr.PlayerList;
        var self = players.Find(player => player.UserId == Name)!;
        var opponents = players.FindAll(player => player.CampId != self.CampId);
        if (players.Find(player => player != self && player.CampId == self.CampId) is { } friend)
        {
            Heal(friend, self);
            if (opponents.Count > 0)
            {
                opponents[1].RecordBeAttackByPlayer(self);
                Kill(opponents[1], friend);
            }
        }
        Heal(self, self);
        if (opponents.Count > 0)
            Kill(opponents[0], self);
    }

    private static void Heal(BattlePlayer player, BattlePlayer healer)
    {
        player.RoleEntity!.Unit!.ReduceHp(Health * FixedMath.One, canDeath: false, null);
        player.RoleEntity.Unit.Recover(Health * FixedMath.One, 0, healer.RoleEntity);
    }

    // Kills directly, because players who have just spawned or hang on a hook take no damage.
    private static void Kill(BattlePlayer player, BattlePlayer attacker) =>
        player.RoleEntity!.Unit!.GoDie(DeathReason.Hp, attacker.RoleEntity);
}
