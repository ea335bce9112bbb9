namespace Skirmish.Client.Tests.Modes;

public sealed class LanePanelTests : SceneTest
{
    private const uint LaneMap = 1016;
    private const int FramesUntilSoldiers = 8 * 30;

    public LanePanelTests()
    {
        GameObjectPoolMgr.CreateInstance();
        var battle = LocalBattle.Open(5, LaneMap, demo: true);
        while (!battle.Running)
            Frames(1);
    }

    [Fact]
    public void The_minimap_shows_all_players_and_remaining_buildings()
    {
        var context = (MobaModeContext)GameStuff.GameContext!;
        var buildings = CountIcons(UnitTypeFlag.Building);
        Assert.Equal(context.TowerList.Count + context.BaseList.Count, buildings);

        Frames(FramesUntilSoldiers);
        Assert.Equal(context.PlayerMgr.PlayerList.Count, CountIcons(UnitTypeFlag.Role));
        var soldiers = context.GameUnitList.Count(unit => (unit.UnitFlag & UnitTypeFlag.SoldierMonster) != 0);
        Assert.Equal((true, soldiers), (soldiers > 0, CountIcons(UnitTypeFlag.SoldierMonster)));
        Assert.True(LayersOf(UnitTypeFlag.Role).Min() > LayersOf(UnitTypeFlag.SoldierMonster).Max(), "Soldiers cover players.");

        context.EntityMgr.DestroyEntity(context.TowerList[0]);
        Frames(3);
        Assert.Equal(buildings - 1, CountIcons(UnitTypeFlag.Building));
    }

    private static int CountIcons(UnitTypeFlag kind) => LayersOf(kind).Count();

    /// <summary>The layer of each icon. The last one is on top.</summary>
    private static IEnumerable<int> LayersOf(UnitTypeFlag kind) =>
        from layer in UIBattle.Instance.MiniMap.EntityItemRoots.Index()
        from icon in layer.Item.SceneNode.Children
        where icon.Get<UIMiniMapEntityIcon>()!.Entity?.Unit is { } unit && (unit.UnitFlag & kind) != 0
        select layer.Index;
}
