using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>A battle whose minimap is enlarged and reduced in turn.</summary>
public sealed class MiniMapSizes : Showcase
{
    private const float SecondsEach = 4;

    private LocalBattle _battle = null!;

    protected override void OnCreate() => _battle = LocalBattle.Open(7, demo: true);

    protected override void OnLateUpdate()
    {
        if (!_battle.Running)
            return;

        var map = UIBattle.Instance.MiniMap;
        if (!map.Initialized)
            Begin(map);
        map.SetBigMode((int)(Clock.Time / SecondsEach) % 2 == 1);
    }

    private static void Begin(UIMiniMap map)
    {
        map.Initialize();
        map.Tips.Text = "";
        foreach (var player in GameStuff.GameContext!.PlayerMgr.PlayerList)
            map.AddEntityIcon("UI/Battle/Minimap/Role", player.RoleEntity!, layer: 1);
        map.AddItem(new(15, 10), new(6, 6), Theme.Accent, MiniMapItemShape.WireCircle);
    }
}
