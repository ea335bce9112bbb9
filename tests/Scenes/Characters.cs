namespace Skirmish.Scenes;

/// <summary>One rig in two skins, with both weapons, at everything it can do.</summary>
public sealed class Characters : Showcase
{
    private static readonly (string Feet, string Body, string Skin)[] Shown =
    [
        ("idle_down", "idle01", "default"), ("run_down", "run01", "default"), ("idle_down", "atk01_1", "default"),
        ("run_down", "run02", "red"), ("idle_down", "hit", "red"), ("idle_down", "idle_show", "red"),
        ("idle_down", "dead", "red"),
    ];

    protected override void OnCreate()
    {
        var camera = new SceneNode("Camera", SceneNode) { LocalPosition = new(0, 0.6f, 0) }.Add<Camera>();
        (camera.HalfHeight, camera.Background) = (1.6f, new(0.36f, 0.48f, 0.36f));

        for (var i = 0; i < Shown.Length; i++)
        {
            var (feet, body, skin) = Shown[i];
            var model = Add(body, new(-2.2f + i * 0.75f, 0), skin);
            model.state!.Set(0, feet, loop: true);
            model.state.Set(1, body, loop: true);
            Arm(model, body.Contains("02") ? "_w1" : "_w2");
        }
    }

    private SkeletonAnimation Add(string name, Vector2 place, string skin)
    {
        var node = new SceneNode(name, SceneNode) { LocalPosition = new(place, 0) };
        var shadow = new SceneNode("Shadow", node).Add<SpriteRenderer>();
        (shadow.Sprite, shadow.Size, shadow.Color, shadow.SortingOrder) = (Shapes.Disc, new(0.7f, 0.2f), new(0, 0, 0, 0.25f), -1);

        node.SetActive(false);
        var model = node.Add<SkeletonAnimation>();
        (model.skeletonDataAsset, model.initialSkinName) = (AssetStore.Load<SkeletonDataAsset>("hero"), skin);
        node.SetActive(true);
        return model;
    }

    /// <summary>Hides the other weapon, and the back of the head.</summary>
    private static void Arm(SkeletonAnimation model, string hidden)
    {
        foreach (var slot in model.skeleton!.Slots)
            slot.Visable = !slot.Data.Name.EndsWith(hidden) && !slot.Data.Name.EndsWith("_b");
        model.MeshDirty = true;
    }
}
