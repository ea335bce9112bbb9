using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>A light that circles, and the shadows that it casts.</summary>
public sealed class LightShadows : Showcase
{
    private Light2D _sun = null!;

    protected override void OnCreate()
    {
        var camera = new SceneNode("Camera", SceneNode) { LocalPosition = new(0, 0.5f, 0) }.Add<Camera>();
        (camera.HalfHeight, camera.Background) = (3, new(0.75f, 0.73f, 0.64f));
        _sun = new SceneNode("Sun", SceneNode).Add<Light2D>();
        _sun.ShadowColor = new(0.16f, 0.14f, 0.11f, 0.35f);
        LightShadow2DManager.Instance.AddLight(_sun);

        AddObject<CubeShadow2D>("AbRes/Terrain/planter", -3, 0.23f, 0.9f).Size = new(2, 2);
        AddObject<CubeShadow2D>("AbRes/Terrain/pot", 0, 0.75f, 1.6f).Size = new(0.7f, 0.5f);
        AddObject<SphereShadow2D>("AbRes/Terrain/bush", 3, 0.05f, 0.6f);
    }

    protected override void OnUpdate()
    {
        var angle = (float)Clock.Time;
        _sun.SceneNode.Rotation = Quaternion.CreateFromYawPitchRoll(0.9f * MathF.Cos(angle), 0.9f * MathF.Sin(angle), 0);
        LightShadow2DManager.Instance.Update();
    }

    protected override void OnDestroy() => LightShadow2DManager.DestroyInstance();

    private T AddObject<T>(string picture, float x, float lift, float height) where T : BoxShadow2D, new()
    {
        var node = new SceneNode(typeof(T).Name, SceneNode) { LocalPosition = new(x, 0, 0) };
        var sprite = new SceneNode("Thing", node) { LocalPosition = new(0, lift, 0) }.Add<SpriteRenderer>();
        sprite.Sprite = AssetStore.Load<Sprite>(picture);
        var shadow = node.Add<T>();
        shadow.Height = height;
        LightShadow2DManager.Instance.AddShadow(shadow);
        return shadow;
    }
}
