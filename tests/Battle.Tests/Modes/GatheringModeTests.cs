/*
 * Tests two modes in which players collect things: robbery, where a lead in crystals starts a
 * countdown, and hen stealing, where carrying a hen earns points over time. Robbery tests mostly
 * set scores through ChangeModeScore instead of picking up crystals. One of them builds further
 * battles with other camp layouts, using the config that Prepare() has already stored in
 * GameConfig.Instance.
 */
namespace Skirmish.Battle.Tests;

public sealed class RobberyModeTests() : ModeFixture(Prepare())
{
    private RobberyModeContext Mode => (RobberyModeContext)Context;

    private static GameMode Prepare()
    {
        DefineObject<ComItem>(Item, new ResItem());
        GameConfig.Instance.RobberyMode = new()
        {
            ScoreResId = Item,
            CountDownScore = 5,
            CountDownTimeSec = 2,
            SmallScoreGenItvlMs = 0,
            AttrModifier = new() { AttrModify = [new() { AttrType = AttrType.MoveSpeed, ChangeVal = 100_000, MaxAbsChangeVal = 500_000 }] },
        };
        return GameMode.Robbery;
    }

    [Fact]
    public void A_camp_wins_if_it_leads_with_enough_crystals_until_the_countdown_ends()
    {
        Players[0].ChangeModeScore(5);
        RunSeconds(1);
        Players[1].ChangeModeScore(5);
        RunSeconds(3);
        // Both camps have 5, so the tie cancels the countdown of camp 1. Without that it would
        // have ended after 2 seconds.
        Assert.Equal((0u, false), (Mode.CountDownCamp, Mode.Finished));

        Players[1].ChangeModeScore(1);
        RunSeconds(1);
        Assert.Equal((2u, false), (Mode.CountDownCamp, Mode.Finished));
        RunSeconds(2);
        Assert.Equal((2u, true), (Mode.GetWinCamp(), Mode.Finished));
    }

    // Only camp 1, only camp 2, and a camp for each player.
    [Theory]
    [InlineData(new uint[] { 1 }, 1, 7, 0)]
    [InlineData(new uint[] { 2 }, 2, 0, 7)]
    [InlineData(new uint[] { 1, 2, 3 }, 1, 7, 0)]
    public void The_mode_supports_any_number_of_camps(uint[] camps, uint winner, uint first, uint second)
    {
        using var battle = new WholeBattle(camps.Length, info =>
        {
            info.MapConfig.Mode = GameMode.Robbery;
            for (var i = 0; i < camps.Length; i++)
                info.PlayerDatas[i].CampId = camps[i];
        });
        battle.Players[0].ChangeModeScore(7);
        battle.RunSeconds(3);

        var result = battle.Context.CollectResultData();
        Assert.Equal((true, winner), (battle.Context.Finished, result.WinCamp));
        // The result has two values, for camps 1 and 2, even if only one of them plays or a third
        // one exists.
        Assert.Equal([first, second], result.CampValues);
    }

    [Fact]
    public void Players_who_die_drop_their_crystals()
    {
        Players[0].ChangeModeScore(4);
        WholeBattle.Kill(Players[0], Players[1]);
        // No frame runs after the kill, so the crystals are dropped during the death itself.
        Assert.Equal((0, 4), (Players[0].ModeScore, CountCrystals()));
    }

    [Theory]
    [InlineData(3, 300_000)]
    [InlineData(7, 500_000)]
    [InlineData(0, 0)]
    public void Crystals_change_an_attribute_of_their_carrier_up_to_a_limit(int crystals, long change)
    {
        var attr = Players[0].RoleEntity!.Attr;
        var before = attr.GetAttrValue(AttrType.MoveSpeed);
        Players[0].ChangeModeScore(9);
        // Going up to 9 first and then to the target shows that the bonus follows the current
        // count. Each crystal gives 100_000, so 3 give 300_000, while 7 would give 700_000 and are
        // capped at 500_000.
        Players[0].ChangeModeScore(crystals - 9);
        Assert.Equal(FixedMath.FixMul(before, FixedMath.One + change), attr.GetAttrValue(AttrType.MoveSpeed));
    }

    private int CountCrystals() => Mode.EntityMgr.EntityList.Count(entity => entity.ResID == Item);
}

public sealed class RobHensModeTests() : ModeFixture(Prepare(), new MapObject(Item, 0, 15))
{
    private static GameMode Prepare()
    {
        DefineObject<ComCarryItem>(Item, new ResCarryItem { Flag = CarryItemFlag.EnemyCampCarry | CarryItemFlag.SelfCampCarry });
        GameConfig.Instance.RobHensMode = new() { ScoreEntResId = Item, AddScoreTimeMs = 1000, WinScore = 3 };
        return GameMode.RobHens;
    }

    [Fact]
    public void A_carried_hen_gives_a_point_per_second_and_enough_points_win_the_battle()
    {
        MoveTo(Players[0], 15);
        // 20 frames are only 800 ms, so the first point is not due yet. The next 2 seconds bring
        // the total to about 2.8 seconds and 2 points.
        Run(20);
        Assert.Equal(0, Players[0].ModeScore);
        RunSeconds(2);
        Assert.Equal((2, false), (Players[0].ModeScore, Context.Finished));
        RunSeconds(1);
        Assert.Equal((3, true, 1u), (Players[0].ModeScore, Context.Finished, Context.GetWinCamp()));
    }
}
