/*
 * Records attacks, obstructions and assists on battle players, lets one of them die, and checks
 * who is credited in the players' statistics and in those of the battle. The constructor puts the
 * victim in team 2 against three opponents in team 1. The records have to be made before
 * ProcessBeKilled, because the tests pass null as the killer and the credit then comes from what
 * was recorded.
 */
namespace Skirmish.Battle.Tests;

/// <summary>The players who are credited with a death.</summary>
public sealed class KillTests : BattleFixture
{
    // Five seconds, in frames.
    private const int CreditWindow = 125;

    private readonly BattlePlayer _victim;
    private readonly BattlePlayer _a;
    private readonly BattlePlayer _b;
    private readonly BattlePlayer _c;

    public KillTests()
    {
        _victim = AddPlayer(1, 2);
        _a = AddPlayer(2, 1);
        _b = AddPlayer(3, 1);
        _c = AddPlayer(4, 1);
    }

    [Theory]
    [InlineData(CreditWindow, true)]
    [InlineData(CreditWindow + 1, false)]
    public void A_death_is_credited_to_the_last_attackers_within_five_seconds(int framesLater, bool credited)
    {
        // The attack of _a is one frame older than the others. After 125 more frames it is 126
        // frames old and no longer counts, while _b and _c are just within the window. Both
        // attacked in the same frame, and the one recorded first is the killer.
        _victim.RecordBeAttackByPlayer(_a);
        Run(1);
        _victim.RecordBeAttackByPlayer(_b);
        _victim.RecordBeAttackByPlayer(_c);
        Run(framesLater);
        _victim.ProcessBeKilled(DeathReason.Terrain, null);

        Assert.Equal(credited ? _b : null, _victim.Stat.LastDeathKiller);
        Assert.Equal(credited ? [_c] : [], _victim.Stat.LastDeathAssistors);
        Assert.Equal(credited ? 1 : 0, _b.Stat.TerrainKillNumber);
        // A fall counts as a terrain death of the battle and not as a kill, even if _b is credited
        // with it.
        Assert.Equal((1, 0), (Context.Statistics.TerrainDeathNumber, Context.Statistics.TotalKillNumber));
    }

    [Fact]
    public void Players_who_helped_the_killer_directly_or_indirectly_get_an_assist()
    {
        // The assists form a chain: _c helped _b, who helped _a. Neither _b nor _c touched the
        // victim.
        _a.RecordAssistByPlayer(_b);
        _b.RecordAssistByPlayer(_c);
        _victim.RecordBeAttackByPlayer(_a);
        _victim.ProcessBeKilled(DeathReason.Hp, null);

        Assert.Equal([_b, _c], _victim.Stat.LastDeathAssistors);
        Assert.Equal((1, 1, 1), (_a.Stat.KillNumber, _b.Stat.AssistNumber, _c.Stat.AssistNumber));
        Assert.Equal(_a.ID, Context.Statistics.RoleFirstBloodPlayerId);
        Assert.Equal(1, _a.Stat.GetStatValue(Msg.CONDTYPE.FirstKill));
    }

    [Fact]
    public void Opponents_who_obstructed_the_victim_get_an_assist_but_its_team_mates_do_not()
    {
        var teamMate = AddPlayer(5, 2);
        // The team mate is recorded first in both loops, so the order of the records cannot be
        // what excludes them.
        foreach (var player in new[] { teamMate, _b })
            _victim.RecordObstructByPlayer(player);
        foreach (var player in new[] { teamMate, _a })
            _victim.RecordBeAttackByPlayer(player);
        _victim.ProcessBeKilled(DeathReason.Hp, null);

        Assert.Equal(_a, _victim.Stat.LastDeathKiller);
        Assert.Equal([_b], _victim.Stat.LastDeathAssistors);
    }

    [Fact]
    public void Kills_within_five_seconds_of_each_other_are_a_combo()
    {
        // The deaths are in the frames 0, 125, 250, 376 and 377. The gap of 126 frames ends the
        // first combo at three kills, and the last two kills form another.
        foreach (var delay in new[] { 0, CreditWindow, CreditWindow, CreditWindow + 1, 1 })
        {
            Run(delay);
            _victim.RecordBeAttackByPlayer(_a);
            _victim.ProcessBeKilled(DeathReason.Hp, null);
        }

        Assert.Equal((5, 3, 2), (_a.Stat.KillNumber, _a.Stat.MaxComboKill, _a.Stat.ComboKill));
        // Both combos reached two kills, and one reached three. Single kills have no entry.
        Assert.Equal([new(2, 2), new(3, 1)], _a.Stat.KillComCntDict);
    }

    [Fact]
    public void A_death_ends_the_killing_streak()
    {
        // Two kills of _a, their own death and one more kill give a longest streak of 2 and a
        // current one of 1.
        foreach (var victim in new[] { _victim, _victim, _a, _victim })
        {
            victim.RecordBeAttackByPlayer(victim == _a ? _victim : _a);
            victim.ProcessBeKilled(DeathReason.Hp, null);
        }

        Assert.Equal((3, 2, 1), (_a.Stat.KillNumber, _a.Stat.MaxSurviveKill, _a.Stat.SurviveKill));
    }

    [Fact]
    public void A_revival_clears_the_recorded_attackers()
    {
        _victim.RecordBeAttackByPlayer(_a);
        _victim.ProcessRevive();
        _victim.ProcessBeKilled(DeathReason.Hp, null);

        Assert.Null(_victim.Stat.LastDeathKiller);
        Assert.Equal(1, Context.Statistics.EntityDeathNumber);
    }
}
