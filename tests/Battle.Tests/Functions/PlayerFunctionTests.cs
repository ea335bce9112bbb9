/*
 * Checks the functions that change the statistics and the score of a player. The constructor runs
 * a whole battle for two seconds and picks the first player, and Exec passes the role entity of
 * that player as the target, without an executor.
 */
namespace Skirmish.Battle.Tests;

public sealed class PlayerFunctionTests : IDisposable
{
    private readonly WholeBattle _battle = new(2);
    private readonly BattlePlayer _player;

    public PlayerFunctionTests()
    {
        _battle.RunSeconds(2);
        _player = _battle.Players[0];
    }

    public void Dispose() => _battle.Dispose();

    [Fact]
    public void Battle_records_are_added_up_or_keep_the_maximum()
    {
        Exec<FnBattleRecord>(new FnBattleRecordMeta { Cond = Msg.CONDTYPE.ReachLevel, Val = 5 });
        // The maximum of 5 and 3 stays 5, whereas the default method below adds 3 to get 8.
        Exec<FnBattleRecord>(new FnBattleRecordMeta { Cond = Msg.CONDTYPE.ReachLevel, Val = 3, Method = RecordMethod.Max });
        Assert.Equal(5, _player.Stat.GetStatValue(Msg.CONDTYPE.ReachLevel));
        Exec<FnBattleRecord>(new FnBattleRecordMeta { Cond = Msg.CONDTYPE.ReachLevel, Val = 3 });
        Assert.Equal(8, _player.Stat.GetStatValue(Msg.CONDTYPE.ReachLevel));
    }

    [Fact]
    public void FnDeliverModeScore_transfers_the_score_of_a_player_to_the_camp()
    {
        var camps = (IScoreMonitor)_battle.Context;
        // The player may have scored during the first two seconds, so the expected value builds on
        // the current score.
        var score = _player.ModeScore + 5;
        Exec<FnChangeModeScore>(new FnChangeModeScoreMeta { Score = 5 });
        Exec<FnDeliverModeScore>();
        Assert.Equal((0, score), (_player.ModeScore, camps.GetCampScore(_player.CampId)));
        // The score is 0 after the delivery, and a deduction of 5 must not make it negative.
        Exec<FnChangeModeScore>(new FnChangeModeScoreMeta { Score = -5 });
        Assert.Equal(0, _player.ModeScore);
    }

    private void Exec<T>(object? meta = null)
        where T : Function => FunctionManager.ExecFunction(
            [BattleFixture.Fn<T>(meta)], _battle.Context, null, _player.RoleEntity);
}
