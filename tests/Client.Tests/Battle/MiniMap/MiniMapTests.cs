namespace Skirmish.Client.Tests.MiniMap;

public sealed class MiniMapTests : SceneTest
{
    private const int FramesUntilStart = 4 * 30;

    private readonly UIMiniMap _map;

    public MiniMapTests()
    {
        Display.Size = new(960, 540);
        GameObjectPoolMgr.CreateInstance();
        var battle = LocalBattle.Open(5, role: 11);
        while (!battle.Running)
            Frames(1);
        Frames(FramesUntilStart);
        _map = UIBattle.Instance.MiniMap;
        _map.Initialize();
        Frames(1);
    }

    private static Vector2 CameraPos => GameWorld.Instance.GameCamera.SceneNode.Position.AsVector2();

    [Fact]
    public void Holding_the_minimap_moves_the_camera_without_firing()
    {
        var before = CameraPos;
        Pointers.Press(PixelOf(15, 10));
        Frames(2);
        Assert.Equal(0, Vector2.Distance(CameraPos, new(15, 10)), 0.3f);
        Assert.False(GameStuff.HostPlayer!.IsUsingWeapon);

        Pointers.Release(PixelOf(15, 10));
        Frames(2);
        Assert.Equal(0, Vector2.Distance(CameraPos, before), 0.3f);
    }

    [Fact]
    public void Escape_closes_the_enlarged_map_before_it_opens_the_settings()
    {
        _map.SetBigMode(true);
        Keyboard.Press(Key.Escape);
        Frames(1);
        Keyboard.Release(Key.Escape);
        Assert.Equal((false, false), (_map.IsBig, UIBattleSettings.IsVisable));
    }

    [Fact]
    public void A_click_on_the_enlarged_map_signals_the_position_and_closes_it()
    {
        _map.SetBigMode(true);
        Frames(1);
        var pixel = PixelOf(20.2f, 4.8f);
        Pointers.Press(pixel);
        Pointers.Release(pixel);
        Frames(4);

        var mark = Assert.Single(_map.ItemRoot.Children);
        Assert.Equal(0, Vector2.Distance(mark.LocalPosition.AsVector2(), new Vector2(20.5f, 4.5f) * _map.Scale), 0.01f);
        Assert.Equal(1, _map.MapNode.SceneNode.LocalScale.X);
    }

    [Fact]
    public void Markers_expire_and_icons_disappear_with_their_entities()
    {
        var marker = _map.AddItem(new(3, 3), Vector2.One, Color.White, MiniMapItemShape.Circle);
        marker.AutoDeactiveTime = 0.5f;
        var fighter = GameStuff.HostEntity!;
        var icon = _map.AddEntityIcon("UI/Battle/Minimap/Role", fighter)!;
        var otherEntity = fighter.GameContext.EntityMgr.CreateEntity(new() { ResId = fighter.ResID, Pos = fighter.Transform2D.Pos })!;
        var removedIcon = _map.AddEntityIcon("UI/Battle/Minimap/Role", otherEntity)!;
        fighter.GameContext.EntityMgr.DestroyEntity(otherEntity);
        Frames(10);
        Assert.Equal((true, true, false), (marker.Active, icon.SceneNode.Active, removedIcon.SceneNode.Active));

        Frames(10);
        Assert.False(marker.Active);
        Assert.Same(removedIcon, _map.AddEntityIcon("UI/Battle/Minimap/Role", fighter));
    }

    [Fact]
    public void A_signal_refers_to_the_nearest_icon_with_a_message()
    {
        var fighter = GameStuff.HostEntity!;
        var icon = _map.AddEntityIcon("UI/Battle/Minimap/Role", fighter)!;
        (icon.SelfSignal, icon.EnemySignal) = ("Signal_0_1", "Signal_0_2");
        var pos = fighter.Transform2D.Pos.ToVector2();

        Assert.Equal(Texts.Get("Signal_0_1"), _map.FindProperEntitySingal(pos, fighter.CampId));
        Assert.Equal(Texts.Get("Signal_0_2"), _map.FindProperEntitySingal(pos, 3 - fighter.CampId));
        Assert.Null(_map.FindProperEntitySingal(pos + new Vector2(2, 0), fighter.CampId));
    }

    private Vector2 PixelOf(float x, float y)
    {
        var world = _map.EntityItemRoots[0].SceneNode.Point(new(new Vector2(x, y) * _map.Scale, 0));
        return Canvas.ScreenCamera.WorldToScreen(world).AsVector2();
    }
}
