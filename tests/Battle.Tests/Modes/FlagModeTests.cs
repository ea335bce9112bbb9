/*
 * Tests capture the flag with the base of camp 1 at column 8 and that of camp 2 at column 22.
 * Moving a player onto the enemy base picks up its flag, and moving back to the own base delivers
 * it. The tests check the camp scores, the personal statistics and whether flags are back in their
 * bases.
 */
namespace Skirmish.Battle.Tests;

public sealed class FlagModeTests() : ModeFixture(Prepare(), new MapObject(Objective, 1, 8), new MapObject(Objective, 2, 22))
{
    private FlagModeContext Mode => (FlagModeContext)Context;

    private static GameMode Prepare()
    {
        DefineObject<ComCarryItem>(Item, new ResCarryItem { Flag = CarryItemFlag.EnemyCampCarry });
        DefineObject<ComFlagBase>(Objective, new ResMetaFlagBase { FlagId = Item });
        return GameMode.Flag;
    }

    [Fact]
    public void Delivering_the_enemys_flag_only_scores_while_the_own_flag_is_in_its_base()
    {
        var (runner, thief) = (Players[0], Players[1]);
        MoveTo(runner, 22);
        MoveTo(thief, 8);
        Assert.Equal(runner.RoleEntity, Mode.GetFlag(2)!.DirectOwner);

        MoveTo(runner, 8);
        // The runner is at the own base with the enemy's flag, but the thief holds the flag of
        // camp 1, so nothing is scored yet.
        Assert.Equal(0, Mode.GetCampScore(1));

        // The thief dies, and a team mate of the runner returns the flag.
        MoveTo(thief, 15);
        WholeBattle.Kill(thief, runner);
        Run(30);
        MoveTo(Players[2], 15);
        Run(3);
        // The runner has been waiting at column 8 all along, so the return of the own flag alone
        // completes the delivery.
        Assert.Equal((1, 0), (Mode.GetCampScore(1), Mode.GetCampScore(2)));
        Assert.Equal((1, 1, 1), (
            runner.Stat.ModeStat.Flag_DeliverCnt,
            runner.Stat.ModeStat.Flag_KillCnt,
            Players[2].Stat.GetStatValue(Msg.CONDTYPE.BackFlag)));
        Assert.True(Mode.GetFlagBase(2)!.IsFlagInBase);
    }

    [Fact]
    public void A_camp_wins_with_three_delivered_flags()
    {
        for (var i = 0; i < 3; i++)
        {
            // Checked before each round, this shows that two deliveries are not enough.
            Assert.False(Mode.Finished);
            MoveTo(Players[0], 22);
            MoveTo(Players[0], 8);
        }
        Assert.Equal((true, 1u), (Mode.Finished, Mode.GetWinCamp()));
    }

    [Fact]
    public void A_falling_flag_that_a_defender_catches_is_returned_once()
    {
        var (thief, defender) = (Players[0], Players[1]);
        MoveTo(thief, 22);
        MoveTo(thief, 20);
        MoveTo(defender, 21);
        thief.RoleEntity!.GetComponent<ComCarryPackage>()!.Drop(new Vector2d(10 * FixedMath.One, 0));
        Run(15);
        // The count must be exactly 1, so a catch that is handled twice would fail here.
        Assert.Equal((true, 1), (Mode.GetFlagBase(2)!.IsFlagInBase, defender.Stat.GetStatValue(Msg.CONDTYPE.BackFlag)));
    }
}
