/*
 * Tests how animations, views, tints and trails of a character model behave. Most tests drive one
 * model, built anew for each case, through CharacterSpineCtrl and read back which animation plays
 * on the foot, body and main layers. Others use EntityPerformerCtrlCache, which holds animations,
 * overrides and tints even while no model is attached. Where time matters, frames are run between
 * request and check.
 */
namespace Skirmish.Client.Tests.Characters;

public sealed class AnimationTests : SceneTest
{
    private readonly CharacterSpineCtrl _model = CreateModel("role12");

    private static CharacterSpineCtrl CreateModel(string rig)
    {
        var node = new SceneNode(rig);
        // The node stays inactive until the skeleton data is set and the controller added, so both
        // components are complete when they become active.
        node.SetActive(false);
        node.Add<SkeletonAnimation>().skeletonDataAsset = AssetStore.Load<SkeletonDataAsset>(rig);
        var model = node.Add<CharacterSpineCtrl>();
        node.SetActive(true);
        model.UpdateAnimations();
        return model;
    }

    /// <summary>The current animations of the foot, body and main layers.</summary>
    private string Playing => string.Join(' ', new[] { AnimLayer.Foot, AnimLayer.Body, AnimLayer.Main }
        .Select(layer => _model.GetAnim(layer)?.Animation.Name ?? "-"));

    /// <summary>
    /// Expected values list foot, body and main layer, with a dash for an empty one. An attack
    /// clears only the body layer, so the feet keep walking: "attack walk" gives "run_down -
    /// atk01_1". A skill clears both lower layers. Death resists a later skill, but gives way to an
    /// attack, a stop by name or a reset.
    /// </summary>
    [Theory]
    [InlineData("walk", "run_down run01 -")]
    [InlineData("attack", "idle_down - atk01_1")]
    [InlineData("attack walk", "run_down - atk01_1")]
    [InlineData("attack walk wait", "run_down run01 -")]
    [InlineData("skill", "- - skill02")]
    [InlineData("skill attack", "idle_down - atk01_1")]
    [InlineData("skill other", "- - skill03")]
    [InlineData("skill wait", "idle_down idle01 -")]
    [InlineData("skill missing", "- - skill02")]
    [InlineData("die skill", "- - dead")]
    [InlineData("die wait", "- - -")]
    [InlineData("die wait skill", "- - -")]
    [InlineData("die stopOther", "- - dead")]
    [InlineData("die stop", "idle_down idle01 -")]
    [InlineData("die attack", "idle_down - atk01_1")]
    [InlineData("die reset", "idle_down idle01 -")]
    [InlineData("die reset born wait", "idle_down idle01 -")]
    public void Requested_animations_replace_lower_layers_temporarily(string script, string expected)
    {
        // No time passes between steps unless the script says "wait", so later requests meet
        // animations that are still playing.
        foreach (var step in script.Split(' '))
            Run(step);
        _model.UpdateAnimations();
        Assert.Equal(expected, Playing);
    }

    private void Run(string step)
    {
        switch (step)
        {
            case "walk": _model.IsMoving = true; break;
            case "attack": _model.PlayAttackAnim(0, 0.3f); break;
            case "skill": _model.PlayMainAnim("skill02"); break;
            case "other": _model.PlayMainAnim("skill03"); break;
            // An unknown name returns null and leaves the current animation alone, so "skill
            // missing" still shows skill02.
            case "missing": Assert.Null(_model.PlayMainAnim("fly")); break;
            case "die": _model.PlayDeathAnim(); break;
            case "born": _model.PlayBornAnim(); break;
            case "stop": _model.StopAnim("dead", AnimLayer.Main); break;
            // Stopping takes effect only if the name matches what plays on the layer, so "die
            // stopOther" keeps "dead".
            case "stopOther": _model.StopAnim("born", AnimLayer.Main); break;
            case "reset": _model.ResetAnims(); break;
            // Long enough for an attack, a skill or the death to finish. After a death the main
            // layer is then empty, but the lower layers stay empty too until a reset.
            case "wait": Frames(60); break;
        }
    }

    [Fact]
    public void The_attack_animation_has_the_duration_of_the_weapon()
    {
        var entry = _model.PlayAttackAnim(1, 2)!;
        // An entry plays EndTime seconds of animation at TimeScale, so the quotient is the real
        // duration. A clip of one second, for example, needs a scale of 0.5 to last 2 seconds.
        Assert.Equal(2, entry.EndTime / entry.TimeScale, 0.001f);
    }

    [Fact]
    public void The_back_view_hides_the_face()
    {
        var skeleton = _model.SpineAnim.Skeleton!;
        // Each view has slots of its own: the eye belongs to the front and key_b to the back, and
        // changing Front swaps them.
        Assert.Equal((true, false), (skeleton.FindSlot("eyeL_f")!.Visable, skeleton.FindSlot("key_b")!.Visable));
        _model.Front = false;
        Assert.Equal((false, true), (skeleton.FindSlot("eyeL_f")!.Visable, skeleton.FindSlot("key_b")!.Visable));
    }

    [Fact]
    public void A_hidden_bone_stays_hidden_in_every_view_and_then_only_shows_the_current_one()
    {
        // The back view is recorded first as the reference. The bone is then hidden in front view
        // and shown again in back view, which must bring back the slots of the back view and none
        // that belong only to the front.
        _model.Front = false;
        var backView = GetVisibleSlots();
        _model.Front = true;
        _model.SetBoneSlotsVisable("weapon", false);
        _model.Front = false;
        Assert.Empty(GetVisibleSlots());
        _model.SetBoneSlotsVisable("weapon", true);
        Assert.Equal(backView, GetVisibleSlots());

        string[] GetVisibleSlots() => [.. _model.SpineAnim.Skeleton!.Slots
            .Where(slot => slot.Visable && slot.Bone.Data.Name == "weapon").Select(slot => slot.Data.Name)];
    }

    [Fact]
    public void The_weapon_rotates_smoothly_towards_its_target()
    {
        // Pooled objects of an earlier battle were destroyed with its scene.
        GameObjectPoolMgr.CreateInstance();
        GameObjectPoolMgr.ClearAll();
        var node = GameObjectPoolMgr.Alloc("AbRes/Role/role11_0", _model.SceneNode, Vector3.Zero, Vector3.One, Quaternion.Identity)!;
        var aim = node.Get<SkeletonAnimation>()!.Skeleton!.FindBone("aim")!;
        Frames(1);
        // The target is given in radians, while the bone reports degrees, so -π/2 becomes -90.
        // After one frame the bone must be on its way but not there yet, and after 20 more it must
        // be within half a degree.
        node.Get<CharacterSpineCtrl>()!.WeaponRotAngle = -MathF.PI / 2;
        Frames(1);
        Assert.InRange(aim.Angle, -89, -10);
        Frames(20);
        Assert.Equal(-90, aim.Angle, 0.5f);
    }

    [Fact]
    public void Looping_animations_are_applied_to_the_next_model()
    {
        var cache = new EntityPerformerCtrlCache();
        cache.PlayMainAnim("dizzy", AnimMode.Loop, AnimLayerMask.All, 0, 0);
        cache.PlayMainAnim("skill03", AnimMode.Once, AnimLayerMask.All, 0, 0);
        cache.AddAnimOverride("idle_down", "run_down");
        // Attaching a model replays what the cache holds. Only the looping "dizzy" arrives:
        // "skill03" was requested later, but a single run is not repeated on a new model.
        cache.Csc = _model;
        Assert.Equal("- - dizzy", Playing);

        // With the loop gone the lower layers return, and the override shows run_down in place of
        // idle_down. Removing the override changes the running animation at once, without a frame
        // in between.
        cache.StopAnim("dizzy", AnimLayer.Main);
        Assert.Equal("run_down idle01 -", Playing);
        cache.RemoveAnimOverride("idle_down", "run_down");
        Assert.Equal("idle_down idle01 -", Playing);
    }

    [Fact]
    public void The_first_override_of_an_animation_wins_and_overrides_can_be_chained()
    {
        var cache = new EntityPerformerCtrlCache();
        cache.AddAnimOverride("a", "b");
        cache.AddAnimOverride("b", "c");
        cache.AddAnimOverride("a", "d");
        // The lookup goes from a to b and on to c. The later override from a to d has no effect
        // while the first one exists.
        Assert.Equal("c", cache.GetRealAnimName("a"));
    }

    [Fact]
    public void Tints_are_mixed_by_strength_in_any_order()
    {
        ColorMixer red = new() { MixColor = new(1, 0, 0, 0.5f), Alpha = 1 }, blue = new() { MixColor = new(0, 0, 1), Alpha = 0.5f };
        foreach (var (first, second) in new[] { (red, blue), (blue, red) })
        {
            var cache = new EntityPerformerCtrlCache();
            first.AddTo(ref cache.ColorMixerList);
            second.AddTo(ref cache.ColorMixerList);
            var mixed = cache.MixColor;
            // The alpha of each MixColor is its weight: red has 0.5 and blue 1, so red gets 0.5 /
            // 1.5 = 0.333 and blue 1 / 1.5 = 0.667. Both orders must give the same result.
            Assert.Equal((0.333f, 0.667f, 1f, 0.5f), (MathF.Round(mixed.r, 3), MathF.Round(mixed.b, 3), mixed.a, cache.MixAlpha));

            first.RemoveFrom(ref cache.ColorMixerList);
            Assert.Equal((second.MixColor, second.Alpha), (cache.MixColor, cache.MixAlpha));
            second.RemoveFrom(ref cache.ColorMixerList);
            // With no mixer left the cache returns to the neutral values, a clear tint and full
            // opacity.
            Assert.Equal((Color.Clear, 1), (cache.MixColor, cache.MixAlpha));
        }
    }

    [Fact]
    public void A_sequence_of_animations_ends_at_an_unknown_name()
    {
        var sequence = _model.SceneNode.Add<SpineAnimSeq>();
        (sequence.Anims, sequence.Loop) = (["born", "skill02", "dizzy"], true);
        // Removes the controller, which also sets animations on this skeleton, so that the
        // sequence alone decides what plays.
        EngineObject.DestroyNow(_model);
        sequence.Play();
        var state = sequence.SpineAnim!.state!;
        Assert.Equal("born", state.Current(0)!.Animation.Name);
        Frames(25);
        Assert.Equal("skill02", state.Current(0)!.Animation.Name);
        Frames(60);
        Assert.Equal("dizzy", state.Current(0)!.Animation.Name);

        sequence.Anims = ["born", "fly"];
        sequence.Play();
        // Although "born" exists, the track is empty right after Play, and nothing of the previous
        // sequence goes on.
        Assert.Null(state.Current(0));
    }

    [Fact]
    public void A_trail_has_a_maximum_number_of_images()
    {
        var trail = new SceneNode("Trail").Add<SkeletonGhostDynamic>();
        trail.maximumGhosts = 3;
        Frames(10);
        // The images are root nodes of their own and not children of the trail, so they are found
        // by name. Inactive ones do not count.
        int Seen() => SceneNode.Roots.Count(node => node.ObjectName == "Trail Ghost" && node.ActiveSelf);
        Assert.Equal(0, Seen());
        trail.SetRenderer(_model.SpineAnim);
        Frames(10);
        Assert.Equal(3, Seen());
        // Without a renderer no new images appear, and those already shown disappear within the
        // next 60 frames.
        trail.SetRenderer(null);
        Frames(60);
        Assert.Equal(0, Seen());
    }
}
