/*
 * Plays a real map and checks its kettle, egg timers, conveyor belts and ovens. The tests place
 * fighters on certain cells, let the battle run for frames or seconds, and then look at buffs,
 * positions and created entities. The first two fighters are team mates, and the last one is an
 * opponent.
 */
namespace Skirmish.Battle.Tests;

/// <summary>The interactive objects of the Kitchen Table.</summary>
public sealed class KitchenTests : IDisposable
{
    private const uint Kitchen = 1026, Bun = 301, EggTimer = 527, Haste = 1101, Slow = 9001;
    private const int FramesPerSecond = 25;
    private const long One = FixedMath.One;

    private readonly PlayedMap _map = new(Kitchen);

    private Entity[] Fighters => _map.Fighters;

    public void Dispose() => _map.Dispose();

    [Fact]
    public void The_kettle_slows_nearby_opponents_of_a_player_on_the_button()
    {
        var (teamMate, opponent) = (Fighters[1], Fighters[^1]);
        MoveTo(teamMate, 12, 12);
        MoveTo(opponent, 13, 12);
        _map.RunSeconds(1);
        // The opponent is already near the kettle, but nobody stands on the button yet.
        Assert.False(opponent.Buff.HasBuff(Slow));

        MoveTo(Fighters[0], 9, 10);
        _map.Run(5);
        Assert.Equal((false, true), (teamMate.Buff.HasBuff(Slow), opponent.Buff.HasBuff(Slow)));

        // The kettle needs some time before it can slow opponents again.
        _map.RunSeconds(7);
        Assert.False(opponent.Buff.HasBuff(Slow));
        // The fighter on the button is not moved again. Just the opponent is put back into range
        // for the second use.
        MoveTo(opponent, 13, 12);
        _map.RunSeconds(2);
        Assert.True(opponent.Buff.HasBuff(Slow));
    }

    [Fact]
    public void An_egg_timer_speeds_up_nearby_fighters_each_time_it_expires()
    {
        var eggTimer = _map.FindAll(EggTimer)[0];
        var (timer, fighter, rings) = (eggTimer.GetComponent<ComTimer>()!, Fighters[0], 0);
        fighter.Transform2D.Pos = eggTimer.Transform2D.Pos + new Vector2d(One, 0);
        // The additions are counted, since a buff that is merely renewed could not be recognised
        // by asking whether the fighter has it.
        fighter.Buff.BuffAddDelg += (buff, _, _) => rings += buff.ResId == Haste ? 1 : 0;
        for (var frame = 0; frame < 30 * FramesPerSecond; frame++)
        {
            var (previousProgress, previousRings) = (timer.Progress1, rings);
            _map.Run(1);
            // The progress drops when the timer starts over. The comparison works both ways: no
            // haste without an expiry, and no expiry without haste.
            Assert.Equal(timer.Progress1 < previousProgress, rings > previousRings);
        }
        Assert.InRange(rings, 2, 3);
    }

    [Fact]
    public void Conveyor_belts_lead_towards_the_opponents_and_ovens_produce_buns()
    {
        var (upper, lower) = (Fighters[0], Fighters[^1]);
        MoveTo(upper, 12, 15);
        MoveTo(lower, 18, 4);
        _map.RunSeconds(2);
        // The upper fighter is carried to the right from 12.5 and the lower one to the left from
        // 18.5, so both end up in the same range.
        Assert.InRange(upper.Transform2D.Pos.x, 14 * One, 17 * One);
        Assert.InRange(lower.Transform2D.Pos.x, 14 * One, 17 * One);

        _map.RunSeconds(10);
        Assert.NotEmpty(_map.FindAll(Bun));
    }

    /// <summary>Moves the fighter to the centre of a cell.</summary>
    private static void MoveTo(Entity fighter, int x, int y) => PlayedMap.MoveTo(fighter, x + 0.5, y + 0.5);
}
