using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>The HUD of a battle: health bars, score and time, the kill feed, and markers for off-screen units.</summary>
public sealed class HudElements : Showcase
{
    private readonly List<UnitHud> _bars = [];
    private SampleBattle _battle;
    private UIBattleTips _feed;
    private UIBattleShowKill _kills;

    private List<BattlePlayer> Players => _battle.Players;

    protected override void OnCreate()
    {
        var camera = new SceneNode("Camera", SceneNode).Add<Camera>();
        (camera.Background, camera.HalfHeight) = (new(0.45f, 0.5f, 0.42f), 5.5f);
        _battle = new();
        ShowBars();
        ShowScreen();
    }

    protected override void OnUpdate()
    {
        _battle.Advance(Clock.DeltaTime);
        foreach (var bar in _bars)
            bar.UpdatePresentation();
    }

    protected override void OnDestroy()
    {
        foreach (var bar in _bars)
            bar.Unitialize();
        _battle.End();
    }

    private void ShowBars()
    {
        for (var i = 0; i < Players.Count; i++)
        {
            if (Players[i].RoleEntity is not { Unit: { } unit } entity)
                continue;
            var position = new Vector3(-5 + i % 3 * 5, 1 - i / 3 * 2.5f, 0);
            if (i >= Players.Count / 2)
                AddLevels(entity, i);
            var layout = entity.Upgrade == null ? HudType.Default : HudType.Lvl;
            var bar = UnitHud.Create<UnitHud>(
                UnitHud.HudRes[(int)layout], SceneNode, position, Vector3.One, Quaternion.Identity, usePool: false)!;
            bar.Initialize(entity);
            _bars.Add(bar);
            unit.ReduceHp(unit.HpAttr.MaxValue * i / 7, false, null);
        }
    }

    private static void AddLevels(Entity entity, int exp)
    {
        var levels = new ComExpUpgrade();
        levels.SetEntity(entity);
        levels.Initialize(new ResExpUpgrade { ExpSteps = [FixedMath.One, 2 * FixedMath.One] }, new());
        levels.AddExp(exp * FixedMath.One / 2, null);
    }

    private void ShowScreen()
    {
        var screen = new SceneNode("Screen", SceneNode);
        screen.Add<Canvas>();
        UIKillModeInfo.CreateInstance(screen);
        _feed = Place<UIBattleTips>(screen, new(350, 150), new(240, 100));
        _kills = Place<UIBattleShowKill>(screen, new(0, 160), new(380, 52));

        _feed.AddTips(Players[0], Players[3], Texts.Get("BattleTips_Kill"));
        _feed.AddTips(Players[4], Texts.Get("BattleTips_Death"));
        _feed.AddTips(Players[1], Texts.Get("BattleEvent_10_1", 3));
        _kills.AddKillData(Players[0].UserName, 11, 12, 3, Players[0].CampId);
        _kills.AddKillData(Players[3].UserName, 13, 11, 2, Players[3].CampId);
    }

    private static T Place<T>(SceneNode screen, Vector2 position, Vector2 size) where T : Component
    {
        var node = ResourceManagerExt.LoadAndInstantiate($"Widgets/{typeof(T).Name}", screen)!;
        var box = node.Rectangle!;
        (box.AnchorMin, box.AnchorMax, box.SizeDelta, box.AnchoredPosition) = (new(0.5f), new(0.5f), size, position);
        return node.Get<T>()!;
    }
}
