using Skirmish.Foundation;
using Skirmish.Scenes;

namespace Skirmish.Client.Tests.Performers;

/// <summary>On our map, with real buffs.</summary>
public sealed class BuffLookTests : SceneTest
{
    private const uint Slow = 9001;
    private const uint QuickFeet = 1101;

    private readonly Entity _carrier;
    private readonly EntityPerformerCtrl _look;

    public BuffLookTests()
    {
        GameObjectPoolMgr.ClearAll();
        Showcase.Open<EmptyMap>();
        (_carrier, _look) = (EmptyMap.Carrier, EmptyMap.Carrier.Performer!);
        Frames(20);
    }

    [Fact]
    public void A_tint_lasts_as_long_as_its_buff()
    {
        _carrier.Buff.AddBuff(Slow, 0, _carrier, 1, 1000);
        Assert.InRange(_look.Cache.MixColor.a, 0.3f, 0.6f);
        Frames(60);
        Assert.Equal(Color.Clear, _look.Cache.MixColor);
    }

    [Fact]
    public void Who_is_frozen_twice_moves_again_after_the_second_thaw()
    {
        var model = _look.Cache.Csc!;
        var (one, other) = (new SceneNode("One").Add<BuffEffectPauseAnim>(), new SceneNode("Other").Add<BuffEffectPauseAnim>());
        var buff = _carrier.Buff.AddBuff(Slow, 0, _carrier, 1, 1000)!;
        one.Initialize(_look, buff);
        other.Initialize(_look, buff);
        one.Uninitialize();
        Assert.True(model.Paused);
        other.Uninitialize();
        Assert.False(model.Paused);
    }

    [Fact]
    public void A_trail_follows_whatever_its_carrier_has_become()
    {
        _carrier.Buff.AddBuff(QuickFeet, 0, _carrier, 1, 10000);
        Frames(30);
        _look.ChangePerformerRes(new() { Res = "AbRes/Role/role12_{0}" });
        Frames(60);
        var pictures = SceneNode.Roots.SelectMany(root => root.GetAllBelow<SkeletonGhost>()).Where(ghost => ghost.SceneNode.ActiveSelf);
        Assert.NotEmpty(pictures);
        Assert.All(pictures, ghost => Assert.InRange((ghost.SceneNode.Position - _look.CurPos).Length(), 0, 1));
    }

    [Fact]
    public void Parts_show_the_level_of_the_buff_and_everything_changed_is_put_back()
    {
        var node = new SceneNode("Effect");
        var effect = node.Add<BuffEffect>();
        var (levels, hidden, part) = (node.Add<BemLvlCtrl>(), node.Add<BemHideBone>(), node.Add<BemSetAttachment>());
        levels.LvlNodes = [new("1", node), new("2", node), new("3", node)];
        (hidden.BoneName, part.SlotName, part.Attachment) = ("legL", "mouth_f", "eyes");
        effect.Modifiers = [levels, hidden, part];
        var skeleton = _look.Cache.Csc!.SpineAnim.Skeleton!;
        string Look() => $"{string.Concat(levels.LvlNodes.Select(level => level.ActiveSelf ? '+' : '-'))} "
            + $"{skeleton.FindSlot("legL")!.Visable} {skeleton.FindSlot("mouth_f")!.Attachment?.Name}";

        var res = ResMetaManager<BuffRes>.Instance.GetRes(Slow)!;
        res.Acts = [.. Enumerable.Repeat(res.Acts[0], 3)];
        var buff = _carrier.Buff.AddBuff(Slow, 0, _carrier, 1, 5000)!;
        effect.Initialize(_look, buff);
        Assert.Equal("+-- False eyes", Look());
        buff.Refresh(_carrier, 2, 5000);
        Assert.Equal("-+- False eyes", Look());
        levels.Cumulate = true;
        buff.Refresh(_carrier, 3, 5000);
        Assert.Equal("+++ False eyes", Look());

        effect.Uninitialize();
        Assert.Equal("+++ True mouth", Look());
        Assert.Null(buff.RefreshCallback);
    }

    [Fact]
    public void A_guard_shows_the_side_that_it_guards()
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
        effect.Initialize(_look, _carrier.Buff.AddBuff(Slow, 0, above, 1, 1000)!);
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
