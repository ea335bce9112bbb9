/*
 * Tests the one-way escort, in which camp 1 pushes a cart past a checkpoint while camp 2 defends,
 * and the two-way escort, in which both camps push one neutral object. The routes are passed as
 * map object data, and radius and speeds come from the resources defined in Prepare(). A player
 * who should push is put back on the moving object before each frame, and the tests then read
 * position, progress, remaining time and winner.
 */
namespace Skirmish.Battle.Tests;

public sealed class EscortModeTests() : ModeFixture(Prepare(), new MapObject(Objective, 1, 10, CreateRoute()))
{
    private EscortModeContext Mode => (EscortModeContext)Context;
    private ComEscortObject Cart => Mode.EscortObject!;

    private static GameMode Prepare()
    {
        BattleFixture.Define(Item, BattleFixture.Com<ComTransform2D>());
        DefineObject<ComEscortObject>(Objective, new ResEscortObject
        {
            Raidus = [2 * FixedMath.One],
            FrontSpeed = [FixedMath.One, 2 * FixedMath.One],
            BackDelayMs = 400,
            BackSpeed = FixedMath.One,
            CheckPointResId = Item,
        });
        return GameMode.Escort;
    }

    // Two cells to the checkpoint, and two more to the goal.
    private static DynMetaEscortObject CreateRoute() => new()
    {
        Nodes =
        [
            new() { TimeSec = 10, Path = [new(11, 9), new(12, 9)] },
            new() { TimeSec = 20, Path = [new(13, 9), new(14, 9)] },
        ],
    };

    [Fact]
    public void Escorts_push_the_cart_and_a_check_point_adds_time()
    {
        var before = Mode.LeftTimeMs;
        StayNearObject(Players[0], 3);
        Assert.Equal((1, EscortMoveState.Forward), (Cart.CurNodeIdx, Cart.MoveState));
        Assert.Equal(1u, Cart.GetCheckPoint(0)!.CampId);
        // Three seconds have passed and the checkpoint has added the 20 seconds of the second
        // node, so the change is about 20_000 - 3_000 = 17_000 ms.
        Assert.InRange(Mode.LeftTimeMs, before + 16_000, before + 18_000);

        StayNearObject(Players[0], 2);
        Assert.Equal((true, 1u, FixedMath.One), (Mode.Finished, Mode.GetWinCamp(), Cart.CurrentRatio));
    }

    [Fact]
    public void A_contested_cart_stops_and_an_abandoned_one_rolls_back_to_the_check_point()
    {
        StayNearObject(Players[0], 3);
        // Column 12 is within the radius of 2 cells around the cart, which has just passed the
        // checkpoint, so both camps are now present.
        MoveTo(Players[1], 12);
        var pos = Cart.Entity.Transform2D.Pos;
        RunSeconds(1);
        Assert.Equal((pos, EscortOccupyState.Fight), (Cart.Entity.Transform2D.Pos, Cart.OccupyState));

        MoveTo(Players[0], 25);
        MoveTo(Players[1], 25);
        RunSeconds(2);
        // This is the centre of cell (12, 9), the checkpoint. The cart waits 400 ms and then rolls
        // back at one cell per second, so 2 seconds would take it beyond this point if the
        // checkpoint did not hold it.
        Assert.Equal(new Vector2d(12_500_000, 9_500_000), Cart.Entity.Transform2D.Pos);
    }

    [Fact]
    public void The_defenders_win_when_the_time_is_up_and_no_escort_is_near_the_cart()
    {
        MoveTo(Players[0], 10);
        Players[1].RoleEntity!.Transform2D.SetPosition(Cart.Entity.Transform2D.Pos, TransformType.Warp, null);
        // 12 seconds exceed the 10 seconds of the first node. The defender keeps the cart from
        // moving on, and the escort beside it keeps the battle open in overtime.
        RunSeconds(12);
        Assert.Equal((true, false), (Mode.IsOverTime, Mode.Finished));

        MoveTo(Players[0], 25);
        Assert.Equal((true, 2u), (Mode.Finished, Mode.GetWinCamp()));
    }

    private void StayNearObject(BattlePlayer player, int seconds)
    {
        // A second has 25 frames of 40 ms. The loop ends early when the cart reaches the goal and
        // the battle is over.
        for (var i = 0; i < 25 * seconds && !Mode.Finished; i++)
        {
            player.RoleEntity!.Transform2D.SetPosition(Cart.Entity.Transform2D.Pos, TransformType.Warp, null);
            Run(1);
        }
    }
}

public sealed class TwoWayEscortModeTests() : ModeFixture(Prepare(), new MapObject(Objective, 0, 15, CreateRoute()))
{
    private TwoWayEscortModeContext Mode => (TwoWayEscortModeContext)Context;
    private ComTwoWayEscortObject EscortObject => Mode.EscortObject!;

    private static GameMode Prepare()
    {
        DefineObject<ComTwoWayEscortObject>(Objective, new ResTwoWayEscortObject { Raidus = 2 * FixedMath.One });
        return GameMode.TwoWayEscort;
    }

    private static DynMetaTwoEscortObject CreateRoute() => new()
    {
        Pos = At(15),
        Path = [new(16, 9), new(17, 9), new(18, 9)],
        YSymmetric = false,
    };

    [Fact]
    public void Each_camp_pushes_the_object_along_its_own_route()
    {
        StayNearObject(Players[0], 25);
        Assert.Equal(1u, EscortObject.Entity.CampId);
        Assert.True(EscortObject.Entity.Transform2D.Pos.x > 16 * FixedMath.One);
        var ratio = EscortObject.CurrentRatio;
        // Win power starts at one half for no progress and reaches FixedMath.One when the ratio
        // does.
        Assert.Equal(FixedMath.Half + ratio / 2, Mode.GetTeamWinPower(Mode.PlayerMgr.GetTeam(1)!));

        // Player 0 has to leave first, or the object would be contested.
        MoveTo(Players[0], 28);
        StayNearObject(Players[1], 200);
        Assert.Equal((true, 2u), (Mode.Finished, Mode.GetWinCamp()));
        // The route of camp 2 is mirrored in x only. The last cell (18, 9) has its centre at 18.5,
        // which becomes 30 - 18.5 = 11.5, while y stays 9.5.
        Assert.Equal(new Vector2d(11_500_000, 9_500_000), EscortObject.Entity.Transform2D.Pos);
    }

    /// <summary>
    /// The limit is given in frames here, not in seconds as in the escort tests above.
    /// </summary>
    private void StayNearObject(BattlePlayer player, int frames)
    {
        for (var i = 0; i < frames && !Mode.Finished; i++)
        {
            player.RoleEntity!.Transform2D.SetPosition(EscortObject.Entity.Transform2D.Pos, TransformType.Warp, null);
            Run(1);
        }
    }
}
