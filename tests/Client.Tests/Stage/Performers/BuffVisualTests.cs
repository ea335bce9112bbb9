using Skirmish.Foundation;
using Skirmish.Scenes;

namespace Skirmish.Client.Tests.Performers;

/// <summary>The visual effects of real buffs, on the default map.</summary>
public sealed class BuffVisualTests : SceneTest
{
    private const uint Slow = 9001;
    private const uint QuickFeet = 1101;
    private const uint Stars = 823, InASack = 2202, AmongBees = 2002;

    private readonly Entity _carrier;
    private readonly EntityPerformerCtrl _display;

    public BuffVisualTests()
    {
        GameObjectPoolMgr.ClearAll();
        Showcase.Open<EmptyMap>();
        (_carrier, _display) = (EmptyMap.Carrier, EmptyMap.Carrier.Performer!);
        Frames(20);
    }

    [Fact]
    public void A_tint_lasts_as_long_as_its_buff()
    {
        _carrier.Buff.AddBuff(Slow, 0, _carrier, 1, 1000);
        Assert.InRange(_display.Cache.MixColor.a, 0.3f, 0.6f);
        Frames(60);
        Assert.Equal(Color.Clear, _display.Cache.MixColor);
    }

    [Fact]
    public void Two_freeze_effects_end_with_the_second_one()
    {
        var model = _display.Cache.Csc!;
        var (first, second) = (new SceneNode("One").Add<BuffEffectPauseAnim>(), new SceneNode("Other").Add<BuffEffectPauseAnim>());
        var buff = _carrier.Buff.AddBuff(Slow, 0, _carrier, 1, 1000)!;
        first.Initialize(_display, buff);
        second.Initialize(_display, buff);
        first.Uninitialize();
        Assert.True(model.Paused);
        second.Uninitialize();
        Assert.False(model.Paused);
    }

    [Fact]
    public void A_trail_follows_the_entitys_current_model()
    {
        _carrier.Buff.AddBuff(QuickFeet, 0, _carrier, 1, 10000);
        Frames(30);
        _display.ChangePerformerRes(new() { Res = "AbRes/Role/role12_{0}" });
        Frames(60);
        var pictures = SceneNode.Roots.SelectMany(root => root.GetAllBelow<SkeletonGhost>()).Where(ghost => ghost.SceneNode.ActiveSelf);
        Assert.NotEmpty(pictures);
        Assert.All(pictures, ghost => Assert.InRange((ghost.SceneNode.Position - _display.CurPos).Length(), 0, 1));
    }

    [Fact]
    public void Effects_show_the_buffs_level_and_restore_the_model()
    {
        var node = new SceneNode("Effect");
        var effect = node.Add<BuffEffect>();
        var (levels, hidden, attachment) = (node.Add<BemLvlCtrl>(), node.Add<BemHideBone>(), node.Add<BemSetAttachment>());
        levels.LvlNodes = [new("1", node), new("2", node), new("3", node)];
        (hidden.BoneName, attachment.SlotName, attachment.Attachment) = ("legL", "eyeL_f", "shut");
        effect.Modifiers = [levels, hidden, attachment];
        var skeleton = _display.Cache.Csc!.SpineAnim.Skeleton!;
        string Describe() => $"{string.Concat(levels.LvlNodes.Select(level => level.ActiveSelf ? '+' : '-'))} "
            + $"{skeleton.FindSlot("legL")!.Visable} {skeleton.FindSlot("eyeL_f")!.VisableAttachment?.Name}";

        var res = ResMetaManager<BuffRes>.Instance.GetRes(Slow)!;
        res.Acts = [.. Enumerable.Repeat(res.Acts[0], 3)];
        var buff = _carrier.Buff.AddBuff(Slow, 0, _carrier, 1, 5000)!;
        effect.Initialize(_display, buff);

        // The idle animation opens the eyes.
        Frames(2);
        Assert.Equal("+-- False shut", Describe());
        buff.Refresh(_carrier, 2, 5000);
        Assert.Equal("-+- False shut", Describe());
        levels.Cumulate = true;
        buff.Refresh(_carrier, 3, 5000);
        Assert.Equal("+++ False shut", Describe());

        effect.Uninitialize();
        Assert.Equal("+++ True eyes", Describe());
        Assert.Null(buff.RefreshCallback);
    }

    /// <summary>After catching up, entities may be far from their last displayed position.</summary>
    [Theory]
    [InlineData(TransformType.Move)]
    [InlineData(TransformType.Warp)]
    public void Entities_that_moved_far_between_two_frames_are_shown_at_their_position(TransformType type)
    {
        var synchr = _carrier.GameContext.FrameSynchr;
        synchr.IsSpeedUpMode = true;
        _carrier.Transform2D.ChangePosition(Vector2d.Right * 5, type, null);
        Frames(10);
        synchr.IsSpeedUpMode = false;
        Frames(type == TransformType.Warp ? 1 : 60);
        var position = SceneUtility.LogicToScenePos(_carrier.Transform2D.Pos);
        Assert.InRange(Vector3.Distance(position, _display.RootNode.Position), 0, 0.01f);
    }

    [Fact]
    public void Buff_effects_move_to_the_next_model_and_leave_the_old_one_clean()
    {
        var first = _display.Cache.Csc!;
        var originalLook = LookOf(first);
        foreach (var buff in (uint[])[Stars, InASack, AmongBees])
            _carrier.Buff.AddBuff(buff, 0, _carrier, 1, 100_000);
        var changed = LookOf(first);
        Assert.NotEqual(originalLook, changed);

        _display.ChangePerformerRes(new() { Res = "AbRes/Role/role12_{0}" });
        Frames(3);
        Assert.NotSame(first, _display.Cache.Csc);
        Assert.Equal(changed, LookOf(_display.Cache.Csc!));

        var next = _carrier.GameContext.EntityMgr.CreateEntity(new()
        {
            ResId = _carrier.ResID, Pos = _carrier.Transform2D.Pos + Vector2d.Right * 4,
        })!;
        Frames(10);
        Assert.Same(first, next.Performer!.Cache.Csc);
        Assert.Equal(originalLook, LookOf(first));
        var stars = _display.RootNode.GetBelow<BuffEffectAnim>()!.SceneNode;
        Assert.InRange(Vector3.Distance(stars.Position, _display.HeadPos), 0, 1);

        static (bool IsFrozen, string? Eyes, bool HasWeapon) LookOf(CharacterSpineCtrl model)
        {
            var skeleton = model.SpineAnim.Skeleton!;
            return (model.Paused, skeleton.FindSlot("eyeL_f")!.VisableAttachment?.Name,
                skeleton.Slots.Any(slot => slot.Visable && slot.Bone.Data.Name == "weapon"));
        }
    }

    [Fact]
    public void A_directional_shield_faces_its_direction()
    {
        var node = new SceneNode("Guard");
        var effect = node.Add<BuffEffect>();
        var side = node.Add<BemSetDir>();
        side.CtrlTra = new("Side", node);
        effect.Modifiers = [side];

        var guard = new BuffActionRes();
        guard.SetType(typeof(BaDirBeAttackModify));
        ResMetaManager<BuffRes>.Instance.GetRes(Slow)!.Acts[0].Res = [guard];
        var above = EmptyMap.Carrier.GameContext.EntityMgr.CreateEntity(new()
        {
            ResId = _carrier.ResID, Pos = _carrier.Transform2D.Pos + Vector2d.Up,
        });
        effect.Initialize(_display, _carrier.Buff.AddBuff(Slow, 0, above, 1, 1000)!);
        Assert.Equal(90, side.CtrlTra.LocalAngle, 0.1f);
        effect.Uninitialize();
    }

    public override void Dispose()
    {
        base.Dispose();
        ResMetaManager<BuffRes>.Instance.Reload();
    }

    private sealed class EmptyMap : BattlePage
    {
        public static Entity Carrier = null!;

        protected override void Arrange() => Carrier = Add(11, 0, 0);
    }
}
