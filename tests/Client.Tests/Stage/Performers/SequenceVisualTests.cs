/*
 * Runs single clips of function sequences and checks the scene nodes, camera and animations that
 * they change. Clip wraps a meta object in a resource, Play puts it into a sequence of its own and
 * starts it, and Advance steps that sequence by hand, apart from the frames of the scene. The
 * sequences of a test share _param: a clip stores its object under Store, where Shown and later
 * clips find it, so their order matters.
 */
namespace Skirmish.Client.Tests.Performers;

/// <summary>The visual steps of sequences. Slot 0 contains the hero, slot 2 the created objects.</summary>
public sealed class SequenceVisualTests : BattleSceneTest
{
    private const int FrameMs = 40;
    private const string Jet = "AbRes/Weapon/jet";
    private const FsParamIndex Store = FsParamIndex.Param2;

    private readonly Entity _hero;
    private readonly FsParam _param = new();

    public SequenceVisualTests()
    {
        _hero = GameStuff.HostEntity!;
        _param.SetEntity(0, _hero);
    }

    private SceneNode? Shown => _param.GetGameObject((int)Store).SceneNode;

    [Fact]
    public void Objects_that_point_left_are_mirrored()
    {
        var sequence = Play(200, Clip<FcCreateGameObject>(new FcCreateGameObjectMeta
        {
            EffectRes = Jet,
            Pos = new() { Type = PosParamType.SelectedEntityPos },
            Height = new() { Len = FixedMath.One },
            Attach = true,
            DirMode = DirMode.RotateFlip,
            Dir = new() { Type = DirParamType.FixedDir, Angle = FixedMath.Pi * 5 / 6 },
            StoreIndex = Store,
        }));
        var node = Shown!;
        var root = _hero.Performer!.RootNode;
        Assert.Same(root, node.Parent);
        // The direction is 5/6 of pi, or 150 degrees, which points left. The node is mirrored by
        // the X scale of -1 and turned by a further 180 degrees, which gives 330.
        Assert.Equal((1, 330, -1), (node.LocalPosition.Y, MathF.Round(node.LocalAngle), node.LocalScale.X));

        // 240 ms are six updates, one more than the 200 ms of the clip, so its end is handled too.
        Advance(sequence, 240);
        Assert.Null(Shown);
        Assert.DoesNotContain(node, root.Children);
    }

    [Fact]
    public void Objects_can_stay_move_and_grow_until_they_are_removed()
    {
        // The clip is over after these 80 ms, but DestroyOnEnd = false keeps its object for the
        // clips below.
        Advance(Play(40, Clip<FcCreateRayGo>(new FcCreateRayGoMeta
        {
            EffectRes = Jet,
            Pos = At(10, 10),
            ScaleL = new() { Len = 3 * FixedMath.One },
            StoreIndex = Store,
            DestroyOnEnd = false,
            CheckView = false,
            CanClip = false,
        })), 80);
        Assert.Equal(new Vector3(3, 1, 1), Shown!.LocalScale);

        var glide = Play(400, Clip<FcMoveGameObject>(new FcMoveGameObjectMeta { GoIndex = Store, Pos = At(14, 10) }));
        Advance(glide, 200);
        // Half of the 400 ms have passed, so the object is halfway from 10 to 14.
        Assert.Equal(12, Shown!.Position.X, 0.01f);
        Advance(glide, 240);
        Assert.Equal(14, Shown!.Position.X, 0.01f);

        Advance(Play(400, Clip<FcGoScaleCurve>(new FcGoScaleCurveMeta
        {
            GoIdx = Store,
            BaseScale = new() { Len = 2 * FixedMath.One },
            Curve = new() { Frames = [new() { Value = FixedMath.One }, new() { Time = FixedMath.One, Value = 3 * FixedMath.One }] },
        })), 200);
        // Halfway along the curve the value is 2, between 1 and 3; times the base scale of 2 this
        // gives 4.
        Assert.InRange(Shown!.LocalScale.X, 3.9f, 4.1f);

        // Removal happens in Start itself, so no Advance is needed.
        Play(0, Clip<FcRemoveObject>(new FcRemoveObjectMeta { Obj = Store }));
        Assert.Null(Shown);
    }

    [Fact]
    public void Attached_objects_are_removed_with_their_entity()
    {
        var otherEntity = _hero.GameContext.EntityMgr.CreateEntity(new() { ResId = _hero.ResID, Pos = _hero.Transform2D.Pos })!;
        // Index1 of the clip below refers to this slot, so the object hangs on the other entity
        // and not on the hero.
        _param.SetEntity(1, otherEntity);
        var sequence = Play(1000, Clip<FcCreateGameObject>(new FcCreateGameObjectMeta
        {
            EffectRes = Jet,
            Pos = new() { Type = PosParamType.SelectedEntityPos, Index1 = FsParamIndex.Param1 },
            Attach = true,
            StoreIndex = Store,
            CheckView = false,
        }));
        Assert.NotNull(Shown);
        otherEntity.DestroySelf();
        // The sequence is never advanced, so its 1000 ms cannot have run out: the object can only
        // vanish because of its entity.
        Frames(4);
        Assert.Null(Shown);
        sequence.Stop();
    }

    [Fact]
    public void The_particles_of_a_beam_have_its_length()
    {
        var root = GameStuff.DynRoot!;
        // New nodes go to the end, so the old count is also the index of the next child.
        var before = root.Children.Count;
        var sequence = Play(200, Clip<FcRayCaster>(new FcRayCastorMeta { PsRes = Jet, Pos = At(10, 10), Angle = FixedMath.PiOver2 }));
        var node = root.Children[before];
        // A beam that points straight up, at 90 degrees, leaves its node unrotated.
        Assert.Equal((10, 10, 0), (node.Position.X, node.Position.Y, MathF.Round(node.LocalAngle)));
        sequence.Stop();
        Assert.Equal(before, root.Children.Count);
    }

    [Fact]
    public void Steps_can_move_the_camera()
    {
        var camera = BattleCamera.Instance!;
        var before = camera.SceneNode.LocalPosition;
        var sequence = Play(200, Clip<FcLockCamera>(new FcLockCameraMeta
        {
            Pos = At(15, 10), Priority = 9, SmoothStart = false, SmoothFinish = false,
        }));
        // Without a smooth start the camera is there as soon as Play returns.
        Assert.InRange(camera.SceneNode.LocalPosition.X, 14.9f, 15.1f);
        Advance(sequence, 240);
        Assert.Equal(before.X, camera.SceneNode.LocalPosition.X, 0.5f);
    }

    [Fact]
    public void Animations_have_the_duration_of_their_clip()
    {
        var model = (CharacterPerformer)_hero.Performer!.PerformerObj!;
        var sequence = Play(600, Clip<FcPlayCharacterAnim>(new FcPlayCharacterAnimMeta
        {
            AnimName = "atk01_1", Ts = 0, St = 0.2f, Et = 0.8f, Priorty = 5,
        }));
        var anim = model.SpineHelper.GetAnim(AnimLayer.Main)!;
        // What is left of the animation, divided by its speed, must be the 600 ms of the clip.
        Assert.Equal(0.6f, (anim.EndTime - anim.Time) / anim.TimeScale, 0.01f);
        sequence.Stop();
        Assert.NotSame(anim, model.SpineHelper.GetAnim(AnimLayer.Main));
    }

    private static FsPosParam At(int x, int y) =>
        new() { Type = PosParamType.FixedPos, Pos = new(x * FixedMath.One, y * FixedMath.One) };

    private static FunctionClipRes Clip<T>(object meta)
        where T : FunctionClip
    {
        var clip = new FunctionClipRes();
        clip.SetType(typeof(T));
        clip.Meta = meta;
        return clip;
    }

    /// <summary>
    /// A remainder counts as a whole frame: 240 ms give six updates, 50 ms would give two.
    /// </summary>
    private static void Advance(FunctionSeq sequence, int ms)
    {
        for (; ms > 0; ms -= FrameMs)
            sequence.UpdateFrame();
    }

    /// <summary>
    /// Writes the duration into the given clip and starts the sequence, so effects of the start are
    /// visible before any Advance.
    /// </summary>
    private FunctionSeq Play(int durationMs, FunctionClipRes clip)
    {
        clip.DurationMs = durationMs;
        var sequence = new FunctionSeq();
        sequence.Initialize(new FunctionSeqRes { Clips = [clip] }, _hero.GameContext);
        sequence.Start(_param, 0);
        return sequence;
    }
}
