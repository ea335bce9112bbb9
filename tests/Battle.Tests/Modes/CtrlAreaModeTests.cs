/*
 * Tests capturing and holding a single neutral area in the middle of the map. Players are moved in
 * and out, and the tests read the area's capture progress, owner and overtime state.
 */
namespace Skirmish.Battle.Tests;

public sealed class CtrlAreaModeTests() : ModeFixture(Prepare(), new MapObject(Objective, 0, 15))
{
    private CtrlAreaModeContext Mode => (CtrlAreaModeContext)Context;
    private ComCtrlArea Area => Mode.CtrlArea!;

    private static GameMode Prepare()
    {
        DefineObject<ComCtrlArea>(Objective, new ResCtrlArea { OccupyTimeMs = [1000, 500], StopOccupyDelayMs = 200, CtrlTimeMs = 4000 });
        return GameMode.CtrlArea;
    }

    [Fact]
    public void The_camp_that_has_held_the_area_long_enough_wins_when_no_enemy_is_inside()
    {
        MoveTo(Players[0], 15);
        RunSeconds(1);
        Assert.Equal(1u, Area.Entity.CampId);

        RunSeconds(3);
        MoveTo(Players[1], 15);
        RunSeconds(2);
        // Camp 1 has held the area longer than CtrlTimeMs, but the enemy inside keeps its ratio at
        // the overtime mark. The battle ends as soon as that enemy leaves.
        Assert.Equal((ComCtrlArea.OverTimeRatio, true, false), (Area.CampInfos[0].OccupyRatio, Area.IsOverTime, Mode.Finished));

        MoveTo(Players[1], 25);
        Assert.Equal((true, 1u), (Mode.Finished, Mode.GetWinCamp()));
    }

    [Fact]
    public void Two_players_capture_the_area_faster_and_an_abandoned_capture_decays()
    {
        Players[0].RoleEntity!.Transform2D.SetPosition(At(15), TransformType.Warp, null);
        MoveTo(Players[2], 15);
        // Two players need 500 ms, so one 40 ms frame adds 40 / 500, or 80_000 millionths, and
        // three frames add 240_000.
        Assert.InRange(Area.CurrentOccupyRatio, 80_000, 240_000);

        MoveTo(Players[0], 25);
        MoveTo(Players[2], 25);
        RunSeconds(1);
        Assert.Equal((0u, 0L), (Area.CurrentOccupyCamp, Area.CurrentOccupyRatio));
    }
}
