/*
 * Drives props through a battle of four fighters, from the touch on the ground to the effect of
 * the use command. CreateItem and UseItem each run three frames, because pick-ups and commands
 * take effect in the frame loop and not in the call itself. The fighters at 0 and 60 form a team
 * against the one at 30, which decides who counts as the nearest enemy or mate.
 */
namespace Skirmish.Battle.Tests;

/// <summary>The props of the game that fighters pick up in battles, and the items that they use immediately.</summary>
public sealed class PropTests : IDisposable
{
    private const long One = FixedMath.One;
    private const uint Wishbone = 303, PaperPlane = 304, Powder = 305, Lemonade = 306;

    private readonly WholeBattle _battle = WholeBattle.WithRoles([11, 11, 11, 11]);

    public PropTests()
    {
        _battle.LineUp(0, 30, 60, 90);
        _battle.RunSeconds(1);
    }

    private Entity[] Fighters => [.. _battle.Players.Select(player => player.RoleEntity!)];
    private Entity Fighter => Fighters[0];
    private Entity Enemy => Fighters[1];

    public void Dispose() => _battle.Dispose();

    [Fact]
    public void A_wishbone_swaps_the_health_with_the_nearest_enemy()
    {
        Fighter.Unit!.HpAttr.SetBaseValue(Fighter.Unit.HpAttr.MaxValue / 10, null);
        PickUpAndUse(Wishbone);
        // The ratios change places: the fighter goes from 10 % to at least 99 %, and the enemy
        // drops to between 10 and 12 %.
        Assert.InRange(Fighter.Unit.HpAttr.ValueRatio, One * 99 / 100, One);
        Assert.InRange(Enemy.Unit!.HpAttr.ValueRatio, One / 10, One * 12 / 100);
    }

    [Fact]
    public void A_paper_plane_takes_the_fighter_to_the_nearest_team_mate()
    {
        PickUpAndUse(PaperPlane);
        Assert.InRange(Fighter.Transform2D.Pos.Distance(Fighters[2].Transform2D.Pos), 0, One);
    }

    [Fact]
    public void Powder_slows_nearby_enemies()
    {
        PickUpAndUse(Powder);
        // The buff must reach the enemy at 30, but neither the fighter himself nor the two who
        // stand farther away.
        Assert.Equal([false, true, false, false], Fighters.Select(fighter => fighter.Buff.HasBuff(9001)));
    }

    [Fact]
    public void A_prop_returns_to_the_map_if_a_fighter_dies_in_flight_outside_of_it()
    {
        CreateItem(Powder);
        // The prop is already carried here. A negative y lies outside the map, and no frame is run
        // before the kill, so the drop has to start from a place without a cell.
        Fighter.Transform2D.Pos = new Vector2d(10 * One, -One);
        WholeBattle.Kill(_battle.Players[0], null);
        _battle.RunSeconds(1);
        var prop = _battle.Context.EntityMgr.GetEntityByResId(Powder)!;
        // It is enough that the prop ends on a cell with ground, where it can be reached again;
        // the exact cell is left open.
        Assert.True(prop.Transform2D.Grid!.HasGround);
    }

    [Fact]
    public void Lemonade_on_the_ground_is_used_before_the_carried_prop()
    {
        CreateItem(Powder);
        // The package is taken by Powder, so Lemonade stays on the ground under the fighter. The
        // first command heals him from 20 % to about 45 % and leaves Powder for the second.
        CreateItem(Lemonade);
        Fighter.Unit!.HpAttr.SetBaseValue(Fighter.Unit.HpAttr.MaxValue / 5, null);
        UseItem();
        Assert.InRange(Fighter.Unit.HpAttr.ValueRatio, One * 44 / 100, One * 46 / 100);
        Assert.Single(Fighter.GetComponent<ComPropPackage>()!.PropList);
        UseItem();
        Assert.Empty(Fighter.GetComponent<ComPropPackage>()!.PropList);
    }

    [Fact]
    public void A_costume_replaces_the_skills_of_the_fighter_for_a_limited_time()
    {
        const uint Trunk = 977;
        var (fighter, ownSkills) = (Fighter, GetSkillIds());
        CreateItem(Trunk);
        _battle.RunSeconds(8);
        Assert.Equal(ownSkills, GetSkillIds());

        UseItem();
        Assert.Empty(ownSkills.Intersect(GetSkillIds()));
        // Putting on the costume counts as one buff received in the statistics of the player.
        Assert.Equal([1], _battle.Players[0].Stat.OtherStat2[Msg.CONDTYPE.GetBuff].Values);

        // The costume has to end within these 16 seconds and give the same entity its own skills
        // back.
        _battle.RunSeconds(16);
        Assert.Same(fighter, Fighter);
        Assert.Equal(ownSkills, GetSkillIds());
    }

    private List<uint> GetSkillIds() => [.. Fighter.Skill!.Slots.Select(slot => slot.Skill!.Res.ResId)];

    private void PickUpAndUse(uint resId)
    {
        CreateItem(resId);
        UseItem();
    }

    private void CreateItem(uint resId)
    {
        _battle.Context.EntityMgr.CreateEntity(new() { ResId = resId, Pos = Fighter.Transform2D.Pos });
        _battle.Run(3);
    }

    private void UseItem()
    {
        _battle.Context.FrameSynchr.SendCommand(new CommandProp { PlayerID = _battle.Players[0].ID });
        _battle.Run(3);
    }
}
