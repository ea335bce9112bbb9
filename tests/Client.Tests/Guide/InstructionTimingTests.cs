using Skirmish.Client.Tests.Start;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Guide;

/// <summary>Instructions stay visible long enough to be read, and do not overlap.</summary>
public sealed class InstructionTimingTests : ServerTest
{
    // Seconds to read two lines, and between two hints.
    private const double Readable = 3;
    private const double Pause = 15;

    private readonly List<(string Text, double From, double To)> _spoken = [];

    protected override bool IsTaught => true;

    [Theory]
    [InlineData(12)]
    [InlineData(42)]
    [InlineData(50)]
    public void Instructions_of_the_first_battle_do_not_interrupt_each_other(double hurtAt)
    {
        EnterHall("Wick");
        Until(() => GuideManager.CurrentGuide?.Id == 1);
        GuideManager.Instance.SkipCurrentGuide();
        Until(() => BattleRunState.IsInstanceActive || Read());
        Until(() => GameStuff.HostRoleEntity?.Unit is { IsAlive: true });
        var start = Clock.RealTime;
        Until(() =>
        {
            Listen();
            var time = Clock.RealTime - start;
            if (GameStuff.HostRoleEntity?.Attr.GetAttr(AttrType.Hp, create: false) is BaseAttr { Value: > 0 } life)
                life.SetBaseValue(time < hurtAt ? life.MaxValue : life.MaxValue / 4, causer: null);
            return time > 60;
        });
        Assert.All(_spoken, word => Assert.True(word.To - word.From > Readable, word.Text));
        Assert.Contains(_spoken, word => word.Text == Texts.Get("Guide_Home"));
        Assert.Contains(_spoken, word => word.Text == Texts.Get("Guide_Thimble"));
    }

    [Fact]
    public void Two_hints_on_the_main_screen_appear_one_after_the_other()
    {
        EnterHall("Wick");
        GuideManager.Instance.SkipAll();
        var glow = new Msg.Award { Type = Msg.ITEMTYPE.SoulCrystal, Para = { 9999 } };
        Server.Receive(Envelope.Put(new Msg.CSRspReportGuid { Awards = { glow } }));
        EveryStepTests.GiveCharm();
        Until(() =>
        {
            HallState.ClosePopups();
            HiddenUntilBattles.ShowAll(UIHallMain.Instance.SceneNode, battles: 9);
            Listen();
            return _spoken.Count == 2 && GuideManager.CurrentGuide == null;
        });
        Assert.All(_spoken, word => Assert.True(word.To - word.From > Readable, word.Text));
        Assert.True(_spoken[1].From - _spoken[0].To > Pause);
    }

    private static bool Read()
    {
        if (UIPortraitDialog.HasInstance)
            Pointers.Click(UIPortraitDialog.Instance.BgMask.SceneNode);
        return false;
    }

    private void Listen()
    {
        var said = UIGuideTips.HasInstance ? UIGuideTips.Instance.Msg.Text
            : UIGuideIconTips.HasInstance ? UIGuideIconTips.Instance.Msg.Text : "";
        var now = Clock.RealTime;
        if (_spoken.Count > 0 && _spoken[^1].Text == said && now - _spoken[^1].To < 0.2)
            _spoken[^1] = _spoken[^1] with { To = now };
        else if (said != "")
            _spoken.Add((said, now, now));
    }
}
