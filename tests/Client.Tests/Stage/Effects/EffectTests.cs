/*
 * Tests visual and audible effects: sprite sheets, landing sounds, scrolling materials, shadows,
 * weather and effect durations. Each test builds the nodes it needs, runs frames or calls the
 * update itself, and reads the result from the renderer, material, mesh or particle system.
 * Managers and materials that are shared get special care, because their state outlasts a single
 * user.
 */
namespace Skirmish.Client.Tests.Effects;

public sealed class EffectTests : SceneTest
{
    /// <summary>
    /// The vector holds the size of a tile and then its offset. On a sheet of 4 by 2 a tile is 0.25
    /// by 0.5, and rows count from the top, so frame 2 lies at 0.5 0.5 and frame 7 at 0.75 0. A
    /// count of 0 plays the whole sheet. Clamp from frame 4 with 3 frames stays on frame 6, and
    /// Once ends with a tile of no size.
    /// </summary>
    [Theory]
    [InlineData(0, 0, TextureAnimation.AnimWrapType.Loop, 0.3f, "0.25 0.5 0.5 0.5")]
    [InlineData(0, 0, TextureAnimation.AnimWrapType.Loop, 1.9f, "0.25 0.5 0.75 0")]
    [InlineData(4, 3, TextureAnimation.AnimWrapType.Clamp, 5, "0.25 0.5 0.5 0")]
    [InlineData(0, 0, TextureAnimation.AnimWrapType.Once, 5, "0 0 0 0")]
    public void A_sprite_sheet_plays_its_frames_in_order(
        int first, int count, TextureAnimation.AnimWrapType wrap, float seconds, string expected)
    {
        var node = new SceneNode("Sheet");
        var renderer = node.Add<MeshRenderer>();
        var sheet = node.Add<TextureAnimation>();
        (sheet.TileX, sheet.TileY, sheet.StartFrame, sheet.FrameCount, sheet.WrapType) = (4, 2, first, count, wrap);
        sheet.Play();
        Frames((int)MathF.Round(seconds / (float)Step));

        var v = renderer.Overrides.GetVector("_MainTex_ST");
        Assert.Equal(expected, FormattableString.Invariant($"{v.X} {v.Y} {v.Z} {v.W}"));
    }

    [Theory]
    [InlineData(12u)]
    [InlineData(13u)]
    public void Fighters_in_the_lobby_can_be_heard_when_they_land(uint role)
    {
        var audio = AudioManager.Instance;
        audio.AudioEnable = true;
        // Silences everything first, so a sound heard afterwards comes from the animation.
        audio.StopAllSound();
        var model = Util.CreateRoleObj(role, SkinIds.DefaultOf(role), new SceneNode("Preview"))!;
        model.GetBelow<CharacterSpineCtrl>()!.PlayMainAnim("idle_show");
        Until(() => audio.AudioNode.Children.Any(node => node.Get<SoundSource>()!.IsPlaying));
    }

    [Fact]
    public void Running_effects_end_with_their_battle()
    {
        GameObjectPoolMgr.CreateInstance();
        var battle = LocalBattle.Open(7);
        while (!battle.Running)
            Frames(1);
        // The effect is shown for 9 seconds, so only the end of the battle can explain that it is
        // gone one frame later. A destroyed object converts to false.
        var burst = GameStuff.ShowEffect("AbRes/Effects/splat", GameStuff.LockPos, Vector3.One, Quaternion.Identity, showTime: 9);
        Assert.True(burst);
        EngineObject.DestroyNow(battle.SceneNode);
        Frames(1);
        Assert.False(burst);
    }

    [Fact]
    public void Shared_materials_scroll_in_sync_until_the_last_user_is_disabled()
    {
        var material = new Material { Offset = new(0.25f, 0) };
        var users = Enumerable.Range(1, 2).Select(speed =>
        {
            var node = new SceneNode("User");
            node.SetActive(false);
            node.Add<MeshRenderer>().SharedMaterial = material;
            node.Add<SharedUvAnimation>().Vel = new(0, speed * 0.01f);
            node.SetActive(true);
            return node;
        }).ToArray();
        Frames(3);
        var (x, y) = (material.Offset.X, material.Offset.Y);
        // Only one user moves the material at a time: the offset follows real time at the first
        // speed, 0.01, and not at the sum of both. It wraps at 1, and X keeps its value.
        Assert.Equal((0.25f, MathF.Round(0.01f * (float)Clock.RealTime % 1, 3)), (x, MathF.Round(y, 3)));

        // The second user takes over when the first is disabled. Disabling the last one restores
        // the original offset at once, without another frame.
        users[0].SetActive(false);
        Frames(3);
        Assert.True(material.Offset.Y > y);
        users[1].SetActive(false);
        Assert.Equal(new Vector2(0.25f, 0), material.Offset);
    }

    /// <summary>
    /// The outline runs around the unit square of the bottom and the same square moved by x and y.
    /// For 1 and 1 the top reaches from 0.5 to 1.5, and the two corners inside the shape are left
    /// out.
    /// </summary>
    [Theory]
    [InlineData(1, 1, "-0.5 0.5, -0.5 -0.5, 0.5 -0.5, 1.5 0.5, 1.5 1.5, 0.5 1.5")]
    [InlineData(-1, 0, "0.5 -0.5, 0.5 0.5, -0.5 0.5, -1.5 0.5, -1.5 -0.5, -0.5 -0.5")]
    public void A_shadow_reaches_from_the_bottom_to_the_projected_top(float x, float y, string outline)
    {
        var shadow = new SceneNode("Box").Add<CubeShadow2D>();
        shadow.RebuildShaow(new(x, y, 1), Color.Black);
        // A direction with z 0 must leave the existing shadow alone, so the mesh stays black.
        shadow.RebuildShaow(new(x, y, 0), Color.White);

        var mesh = shadow.SceneNode.Get<MeshRenderer>()!.Mesh!;
        Assert.Equal(outline, string.Join(", ", mesh.Vertices.Select(v => FormattableString.Invariant($"{v.X} {v.Y}"))));
        Assert.Equal(Color.Black, mesh.Colors[0]);
    }

    [Fact]
    public void Only_moved_shadows_are_recalculated()
    {
        // The manager is a single shared instance, so it is discarded before and after the test to
        // keep other lights and shadows out of the counts.
        LightShadow2DManager.DestroyInstance();
        var (manager, light) = (LightShadow2DManager.Instance, new SceneNode("Sun").Add<Light2D>());
        var shadows = Enumerable.Range(0, 2).Select(_ => new SceneNode("Foot").Add<Counter>()).ToArray();
        manager.Update();
        manager.AddLight(light);
        foreach (var shadow in shadows)
            manager.AddShadow(shadow);
        manager.Update();
        manager.Update();
        shadows[1].SceneNode.LocalPosition = Vector3.One;
        manager.Update();
        light.SceneNode.LocalPosition = Vector3.One;
        EngineObject.DestroyNow(shadows[0].SceneNode);
        manager.Update();
        // Without a light nothing is cast. The first update with a light casts both shadows, the
        // next none. Moving the second shadow casts it again, and moving the light casts what is
        // left, which is only the second: 1 and 3.
        Assert.Equal([1, 3], shadows.Select(shadow => shadow.Casts));
        LightShadow2DManager.DestroyInstance();
    }

    [Fact]
    public void Wind_changes_the_speed_and_direction_of_rain()
    {
        var camera = new SceneNode("Camera").Add<Camera>();
        GameObjectPoolMgr.CreateInstance();
        var rain = ResourceManagerExt.LoadAndInstantiate<ScreenRain>("AbRes/Weather/rain")!;
        (rain.Camera, rain.ExtVel) = (camera, new(0, 20, 0));
        rain.Refresh();
        Assert.Equal(-10, rain.RainDrop!.StartSpeed.Low);

        var wind = ResourceManagerExt.LoadAndInstantiate<ScreenWindObj>("AbRes/Weather/windObj")!;
        (wind.Camera, wind.Velocity) = (camera, new(3, 4));
        wind.Refresh();
        var position = wind.WindObj.SceneNode.LocalPosition;
        // The speed is the length of the wind vector, 5 for 3 and 4. The emitter lies upwind, so
        // both coordinates are negative and their ratio is 3 / 4.
        Assert.Equal((5, 0.75f), (wind.WindObj.StartSpeed.Low, position.X / position.Y));
        Assert.True(position.X < 0 && wind.WindObj.Rate > 0);

        wind.Velocity = default;
        wind.Refresh();
        Assert.Equal(0, wind.WindObj.Rate);
    }

    [Fact]
    public void An_effect_is_scaled_to_its_given_duration()
    {
        var node = new SceneNode("Effect");
        var (particles, speed) = (node.Add<ParticleSystem>(), node.Add<AnimSpeedCtrl>());
        (particles.Duration, speed.Pss) = (3, [particles]);
        speed.SetDuration(0.5f);
        // Three seconds squeezed into half a second need a speed of 3 / 0.5 = 6.
        Assert.Equal(6, particles.SimulationSpeed);
    }

    /// <summary>
    /// Counts the calls instead of building a shadow.
    /// </summary>
    private sealed class Counter : Shadow2D
    {
        public int Casts;
        public override void UpdateShadow(Light2D light) => Casts++;
    }
}
