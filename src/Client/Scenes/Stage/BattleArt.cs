using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>Projectiles, effects and objects of battles, in the colours of both teams. The effects are repeated.</summary>
public sealed class BattleArt : Showcase
{
    private const float RepeatSeconds = 1.2f;

    private static readonly string[] Bullets = ["b1110_0", "b1311_0", "b1320_0"];
    private static readonly string[] Objects = ["MapEntity/Grave_0", "MapEntity/Bun_0", "MapEntity/Key_0", "Unit/u201_0", "Unit/u202_0"];
    private static readonly (string Name, float Size)[] Effects =
    [
        ("hit_pea", 1), ("hit_water", 1), ("hit_spark", 1), ("hit_blunt", 1), ("puff", 1), ("shield", 1), ("rebirth", 1), ("crit", 1),
        ("swing", 3.8f), ("stomp", 3), ("shock", 3), ("heal", 3), ("auras", 3), ("goal", 0.4f),
    ];

    private readonly List<SceneNode> _bullets = [];

    protected override void OnCreate()
    {
        GameObjectPoolMgr.CreateInstance();
        new SceneNode("Camera", SceneNode).Add<Camera>().Background = new(0.78f, 0.76f, 0.66f);
        for (var i = 0; i < Bullets.Length * 2; i++)
            _bullets.Add(Show($"AbRes/Bullet/{Bullets[i / 2]}", default, i % 2 + 1, 1));
        for (var i = 0; i < Objects.Length; i++)
            Show("AbRes/" + Objects[i], new(-7 + i * 2.3f, 1.8f), 2, 1);
        Show("AbRes/Weapon/jet", new(-1, 0.8f), 1, 1);
        Delay(Burst, 0, RepeatSeconds);
    }

    protected override void OnUpdate()
    {
        for (var i = 0; i < _bullets.Count; i++)
            _bullets[i].LocalPosition = new((float)(Clock.Time * 9 + i) % 8 - 1, -i * 0.4f, 0);
    }

    private void Burst()
    {
        for (var i = 0; i < Effects.Length; i++)
        {
            var (name, size) = Effects[i];
            var position = i < 9 ? new Vector2(-7.5f + i * 1.3f, -0.8f) : new(-7.2f + (i - 9) * 3.6f, -3.2f);
            AutoDestroyManager.Instance.Add(Show($"AbRes/Effects/{name}", position, i % 2 + 1, size), RepeatSeconds - 0.1f);
        }
    }

    private SceneNode Show(string key, Vector2 position, int camp, float size)
    {
        var node = GameObjectPoolMgr.Alloc(key, SceneNode, new(position, 0), new(size), Quaternion.Identity)!;
        if (node.Get<CampColorizer>() is { } colors)
            colors.CampId = (uint)camp;
        return node;
    }
}
