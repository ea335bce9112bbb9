/*
 * Runs real maps by their ids and checks how fighters interact with what stands on them: solid
 * objects, jars, trunks, grass, the cheese and born points. Most tests open a PlayedMap, look
 * objects up by resource id, place a fighter and let frames pass before they read the state.
 * WalkTo is the shared approach: it starts a fighter 2.5 units to the right of an object and walks
 * it left. The wind test plays no map and reads the weather configuration instead.
 */
namespace Skirmish.Battle.Tests;

/// <summary>The objects of the game's maps, and players who walk up to them.</summary>
public sealed class MapObjectTests
{
    private const long One = FixedMath.One;
    private const uint Sugar = 1006, Lawn = 1013, Jars = 1017, Kitchen = 1026, Fair = 1027;
    private const uint Cheese = 506, Grass = 537, Jar = 588, Nutcracker = 589, Trunk = 977;
    private const uint Slinger = 24;
    private const int CrumbsToWakeNutcrackers = 12;

    /// <summary>Enough frames for every fighter to walk five cells.</summary>
    private const int FramesForFiveCells = 40;

    [Theory]
    [InlineData(1002, 501), InlineData(Sugar, 521), InlineData(Sugar, 523), InlineData(1007, 524), InlineData(1007, 525)]
    [InlineData(Jars, Jar), InlineData(Jars, 202), InlineData(Jars, 203)]
    [InlineData(Kitchen, 527), InlineData(Kitchen, 528), InlineData(Kitchen, 536), InlineData(Fair, Trunk), InlineData(Fair, 966)]
    public void Players_cannot_walk_through_solid_objects(uint map, uint resId)
    {
        using var playedMap = new PlayedMap(map);
        var mapObject = playedMap.FindAll(resId)[0];
        // The player starts 2.5 units away on each side and walks towards the object. Five cells
        // would carry an unblocked player through the centre and out again, so the distance is
        // checked after each frame and not just at the end.
        foreach (var side in (Vector2d[])[new(One, 0), new(-One, 0)])
        {
            var player = playedMap.Fighters[0].OwnerPlayer!;
            player.RoleEntity!.Transform2D.Pos = mapObject.Transform2D.Pos + side.FixMul(5 * One / 2);
            player.MoveDirection = -side;
            for (var frame = 0; frame < FramesForFiveCells; frame++)
            {
                playedMap.Run(1);
                Assert.True(player.RoleEntity.Transform2D.Pos.Distance(mapObject.Transform2D.Pos) > 4 * One / 10);
            }
        }

        // A player who is placed on the object is pushed off.
        var secondFighter = playedMap.Fighters[1];
        secondFighter.Transform2D.Pos = mapObject.Transform2D.Pos;
        playedMap.RunSeconds(1);
        Assert.True(secondFighter.Transform2D.Pos.Distance(mapObject.Transform2D.Pos) > 7 * One / 10);
    }

    [Fact]
    public void A_jar_accepts_no_crumbs_while_nutcrackers_are_awake()
    {
        using var map = new PlayedMap(Jars);
        var carrier = map.Fighters[0];
        // Twelve crumbs are exactly what wakes the nutcrackers. The jar takes them, so the
        // carrier's score is back at zero.
        Assert.Equal(0, DeliverCrumbs(CrumbsToWakeNutcrackers));
        Assert.Equal(2, map.FindAll(Nutcracker).Length);
        Assert.Equal(1, DeliverCrumbs(1));

        map.FindAll(Nutcracker)[0].DestroySelf();
        // Delivering zero crumbs adds nothing and just repeats the walk with the crumb that was
        // refused before. One nutcracker is still awake, so the crumb stays with the carrier;
        // after the second is destroyed, the same walk hands it over.
        Assert.Equal(1, DeliverCrumbs(0));
        map.FindAll(Nutcracker)[0].DestroySelf();
        Assert.Equal(0, DeliverCrumbs(0));

        // Returns what the carrier still holds after the visit, not what the jar took. The score
        // carries over between calls, so the order of the calls matters.
        int DeliverCrumbs(int count)
        {
            carrier.OwnerPlayer!.ChangeModeScore(count);
            WalkTo(map, carrier, map.FindAll(Jar)[0]);
            return carrier.OwnerPlayer.ModeScore;
        }
    }

    [Fact]
    public void Players_can_use_a_trunk_next_to_them()
    {
        using var fair = new PlayedMap(Fair);
        WalkTo(fair, fair.Fighters[0], fair.FindAll(Trunk)[0]);
        Assert.Equal(Trunk, ComExecItem.FindNearestItem(fair.Fighters[0])?.Entity.ResID);
    }

    [Fact]
    public void Grass_is_the_terrain_of_its_cell()
    {
        using var map = new PlayedMap(Lawn, players: 4);
        var grass = map.FindAll(Grass);
        // Assert.All passes on an empty collection, so without this line a map that lost its grass
        // would go unnoticed.
        Assert.NotEmpty(grass);
        Assert.All(grass, tile => Assert.Same(tile, tile.Transform2D.Grid!.TerrainEntity));
    }

    [Fact]
    public void Players_who_carry_the_cheese_cannot_hide()
    {
        using var map = new PlayedMap(Fair);
        var fighter = map.Fighters[0];
        var cheese = map.Context.EntityMgr.CreateEntity(new() { ResId = Cheese, Pos = fighter.Transform2D.Pos })!;
        // The cheese is created at the fighter's own position; a few frames are enough for it to
        // be picked up, and carrying it sets the Expose abnormity.
        map.Run(5);
        Assert.Same(fighter, cheese.DirectOwner);
        Assert.True(fighter.Abnormity.Check(EntityAbnormityType.Expose));
    }

    /// <summary>
    /// The first two cases stand on the same born point and differ in the opponent's x: at 27 the
    /// fighter heals, at 8 it does not, yet the attack ratio is 0.7 in both. The third case stands
    /// elsewhere and gets neither effect.
    /// </summary>
    [Theory]
    [InlineData(3, 10, 27, 0.1, 0.7)]
    [InlineData(3, 10, 8, 0, 0.7)]
    [InlineData(12, 2, 27, 0, 1)]
    public void Born_points_heal_if_no_opponent_is_near_and_reduce_the_damage_of_attacks_from_inside(
        double x, double y, double opponentX, double healed, double strength)
    {
        using var map = new PlayedMap(() => GameCreateInfo.CreateSinglePlayer(3, 1001, 6, 6, Slinger, Slinger));
        var fighter = map.Fighters[0];
        PlayedMap.MoveTo(map.Fighters[1], x, y + 1);
        PlayedMap.MoveTo(map.Fighters[^1], opponentX, 10);
        PlayedMap.MoveTo(fighter, x, y);
        map.RunSeconds(1);
        // Halving the health leaves room for healing. The ratio is read right afterwards, so the
        // gain covers just the two seconds that follow.
        fighter.Attr.ChangeAttr(AttrType.Hp, AttrParam.Add1, -fighter.Attr.GetAttrValue(AttrType.Hp) / 2, null, false);
        var reducedHealth = fighter.Attr.GetAttrRatio(AttrType.Hp);
        map.RunSeconds(2);

        // Fighters regenerate a little health everywhere.
        var gain = (double)(fighter.Attr.GetAttrRatio(AttrType.Hp) - reducedHealth) / One;
        // The tolerance leaves room for the general regeneration but keeps the cases apart: 0.1
        // accepts 0.07 to 0.16, while 0 accepts at most 0.06.
        Assert.InRange(gain, healed - 0.03, healed + 0.06);
        Assert.Equal(strength, (double)fighter.Attr.GetAttrValue(AttrType.AttackPointRatio) / One, 2);
    }

    /// <summary>Players cannot distinguish wind that pushes from wind that is only visible.</summary>
    [Fact]
    public void Visible_wind_pushes()
    {
        Localization.CreateInstance();
        var weather = GameConfig.Instance.Weather;
        Assert.All(
            weather.Weathers.Where(entry => entry.WindCfg.ShowWindObj),
            entry => Assert.True(entry.WindCfg.Speed.Min >= weather.StartMoveSpeed));
    }

    private static void WalkTo(PlayedMap map, Entity fighter, Entity mapObject)
    {
        fighter.Transform2D.Pos = mapObject.Transform2D.Pos + new Vector2d(5 * One / 2, 0);
        fighter.OwnerPlayer!.MoveDirection = new(-One, 0);
        map.Run(FramesForFiveCells);
    }
}
