namespace Skirmish.Battle.Tests;

/// <summary>Who is credited with a death.</summary>
public sealed class KillTests : BattleFixture
{
    // Five seconds.
    private const int Window = 125;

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
    [InlineData(Window, true)]
    [InlineData(Window + 1, false)]
    public void Whoever_hurt_the_victim_last_killed_it_unless_that_is_long_ago(int framesLater, bool credited)
    {
        _victim.RecordBeAttackByPlayer(_a);
        Run(1);
        _victim.RecordBeAttackByPlayer(_b);
        _victim.RecordBeAttackByPlayer(_c);
        Run(framesLater);
        _victim.ProcessBeKilled(DeathReason.Terrain, null);

        Assert.Equal(credited ? _b : null, _victim.Stat.LastDeathKiller);
        Assert.Equal(credited ? [_c] : [], _victim.Stat.LastDeathAssistors);
        Assert.Equal(credited ? 1 : 0, _b.Stat.TerrainKillNumber);
        Assert.Equal((1, 0), (Context.Statistics.TerrainDeathNumber, Context.Statistics.TotalKillNumber));
    }

    [Fact]
    public void Who_helped_the_killer_assisted_and_who_helped_him_too()
    {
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
    public void Whoever_only_held_the_victim_up_assisted_too_but_nobody_of_its_own_side()
    {
        var friend = AddPlayer(5, 2);
        foreach (var player in new[] { friend, _b })
            _victim.RecordObstructByPlayer(player);
        foreach (var player in new[] { friend, _a })
            _victim.RecordBeAttackByPlayer(player);
        _victim.ProcessBeKilled(DeathReason.Hp, null);

        Assert.Equal(_a, _victim.Stat.LastDeathKiller);
        Assert.Equal([_b], _victim.Stat.LastDeathAssistors);
    }

    [Fact]
    public void Kills_in_quick_succession_are_a_combo()
    {
        foreach (var pause in new[] { 0, Window, Window, Window + 1, 1 })
        {
            Run(pause);
            _victim.RecordBeAttackByPlayer(_a);
            _victim.ProcessBeKilled(DeathReason.Hp, null);
        }

        Assert.Equal((5, 3, 2), (_a.Stat.KillNumber, _a.Stat.MaxComboKill, _a.Stat.ComboKill));
        Assert.Equal([new(2, 2), new(3, 1)], _a.Stat.KillComCntDict);
    }

    [Fact]
    public void The_own_death_ends_a_row_of_kills()
    {
        foreach (var fallen in new[] { _victim, _victim, _a, _victim })
        {
            fallen.RecordBeAttackByPlayer(fallen == _a ? _victim : _a);
            fallen.ProcessBeKilled(DeathReason.Hp, null);
        }

        Assert.Equal((3, 2, 1), (_a.Stat.KillNumber, _a.Stat.MaxSurviveKill, _a.Stat.SurviveKill));
    }

    [Fact]
    public void A_new_life_forgets_who_hurt_the_last_one()
    {
        _victim.RecordBeAttackByPlayer(_a);
        _victim.ProcessRevive();
        _victim.ProcessBeKilled(DeathReason.Hp, null);

        Assert.Null(_victim.Stat.LastDeathKiller);
        Assert.Equal(1, Context.Statistics.EntityDeathNumber);
    }
}
