/*
 * Checks which crystals of a rune page a player gets and to which entity they are attached. The
 * constructor saves three plain crystal records first, because the battle looks them up by id. The
 * test then starts on page 1, changes to page 2 and finally drops the role, watching the same
 * crystal throughout.
 */
using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

public class CrystalPageTests
{
    private const uint Both = 901;
    private const uint Second = 902;
    private const uint Forbidden = 903;

    public CrystalPageTests()
    {
        SaveCrystal(Both);
        SaveCrystal(Second);
        SaveCrystal(Forbidden, GameMode.Kill);
    }

    [Fact]
    public void The_crystals_of_the_selected_page_are_attached_to_the_role()
    {
        using var battle = new WholeBattle(1, info =>
        {
            var player = info.PlayerDatas[0];
            player.ValidRoles[0].CrystalPage = 1;
            // Page 1 yields one crystal: Forbidden is ruled out by the game mode, and Second has
            // level 0, which counts as not owned.
            player.CrystalPages =
            [
                new() { Id = 1, Crystals = [new(Both, 5), new(Forbidden, 1), new(Second, 0)] },
                new() { Id = 2, Crystals = [new(Both, 2), new(Second, 1)] },
            ];
        });
        battle.RunSeconds(2);
        var player = battle.Players[0];

        // Pages share the crystal of a rune. It has the level of the first page with that rune.
        var crystal = Assert.Single(player.UsingCrystals!);
        // Levels count from 0 in a crystal, so level 5 on the page becomes 4.
        Assert.Equal(4, crystal.Level);
        Assert.Same(player.RoleEntity, crystal.Entity);

        player.ChangeCrystalPage(player.RoleId, 2);
        Assert.Equal([Both, Second], player.UsingCrystals!.Select(other => other.Res!.ResId));
        Assert.All(player.UsingCrystals!, other => Assert.Same(player.RoleEntity, other.Entity));

        // The crystal has to let go of its entity when the role is gone.
        player.ChangeRole(0);
        Assert.Null(crystal.Entity);
    }

    /// <summary>
    /// Without forbidden modes the crystal is allowed in all of them. Both levels share one record,
    /// as PlainCrystal has no effect that could differ.
    /// </summary>
    private static void SaveCrystal(uint id, params GameMode[] forbidden)
    {
        var level = new CrystalLevelRes();
        level.SetType(typeof(PlainCrystal));
        Save(id, new CrystalRes { ResId = id, LvlRes = [level, level], ForbidModes = forbidden });
    }

    public sealed class PlainCrystal : Crystal;
}
