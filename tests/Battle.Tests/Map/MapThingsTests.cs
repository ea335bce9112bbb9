/*
 * Plays configured maps and lets a hero approach the things on them. One test walks at solid
 * things from both sides and watches the distance frame by frame; the other walks up to a jar and
 * a trunk and checks that they can be used. WalkTo places the hero 2.5 units to the right and runs
 * enough frames to arrive.
 */
namespace Skirmish.Battle.Tests;

/// <summary>What stands on the maps, and somebody who walks up to it.</summary>
public sealed class MapThingsTests
{
    private const long One = FixedMath.One;
    private const uint Sugar = 1006, Jars = 1017, Kitchen = 1026, Fair = 1027;
    private const uint Jar = 588, Trunk = 977;

    /// <summary>Frames in which anybody walks five cells.</summary>
    private const int FiveCells = 40;

    [Theory]
    [InlineData(1002, 501), InlineData(Sugar, 521), InlineData(Sugar, 523), InlineData(1007, 524), InlineData(1007, 525)]
    [InlineData(Jars, Jar), InlineData(Jars, 202), InlineData(Jars, 203)]
    [InlineData(Kitchen, 527), InlineData(Kitchen, 528), InlineData(Kitchen, 536), InlineData(Fair, Trunk), InlineData(Fair, 966)]
    public void Nobody_walks_through_what_looks_solid(uint map, uint kind)
    {
        using var played = new PlayedMap(map);
        var thing = played.Those(kind)[0];
        foreach (var side in (Vector2d[])[new(One, 0), new(-One, 0)])
        {
            var player = played.Heroes[0].OwnerPlayer!;
            player.RoleEntity!.Transform2D.Pos = thing.Transform2D.Pos + side.FixMul(5 * One / 2);
            // The direction is the opposite of the side the player starts on, so it leads straight
            // at the centre of the thing.
            player.MoveDirection = -side;
            for (var frame = 0; frame < FiveCells; frame++)
            {
                played.Run(1);
                Assert.True(player.RoleEntity.Transform2D.Pos.Distance(thing.Transform2D.Pos) > 4 * One / 10);
            }
        }
    }

    [Fact]
    public void Whoever_stands_at_a_jar_or_a_trunk_can_use_it()
    {
        using var jars = new PlayedMap(Jars);
        var carrier = jars.Heroes[0];
        carrier.OwnerPlayer!.ChangeModeScore(4);
        WalkTo(jars, carrier, jars.Those(Jar)[0]);
        // Delivery needs no further input: standing at the jar is enough, and the four points
        // leave the carrier.
        Assert.Equal(0, carrier.OwnerPlayer.ModeScore);

        using var fair = new PlayedMap(Fair);
        WalkTo(fair, fair.Heroes[0], fair.Those(Trunk)[0]);
        Assert.Equal(Trunk, ComExecItem.FindNearestItem(fair.Heroes[0])?.Entity.ResID);
    }

    private static void WalkTo(PlayedMap map, Entity hero, Entity thing)
    {
        hero.Transform2D.Pos = thing.Transform2D.Pos + new Vector2d(5 * One / 2, 0);
        hero.OwnerPlayer!.MoveDirection = new(-One, 0);
        map.Run(FiveCells);
    }
}
