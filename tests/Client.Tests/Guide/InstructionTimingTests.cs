using Skirmish.Client.Tests.Start;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Guide;

/// <summary>Instructions stay visible long enough to be read, and do not overlap.</summary>
public sealed class InstructionTimingTests : ServerTest
{
    // Seconds to read two lines, and between two hints.
    private const double MinSeconds = 3;
    private const double MinPause = 15;

    private readonly List<(string Text, double From, double To)> _shown = [];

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
        Until(() => BattleRunState.IsInstanceActive || CloseDialog());
        Until(() => GameStuff.HostRoleEntity?.Unit is { IsAlive: true });
        var start = Clock.RealTime;
        Until(() =>
        {
            RecordText();
            var time = Clock.RealTime - start;
            if (GameStuff.HostRoleEntity?.Attr.GetAttr(AttrType.Hp, create: false) is BaseAttr { Value: > 0 } life)
                life.SetBaseValue(time < hurtAt ? life.MaxValue : life.MaxValue / 4, causer: null);
            return time > 60;
        });
        Assert.All(_shown, instruction => Assert.True(instruction.To - instruction.From > MinSeconds, instruction.Text));
        Assert.Contains(_shown, instruction => instruction.Text == Texts.Get("Guide_Home"));
        Assert.Contains(_shown, instruction => instruction.Text == Texts.Get("Guide_Thimble"));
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
            RecordText();
            return _shown.Count == 2 && GuideManager.CurrentGuide == null;
        });
        Assert.All(_shown, instruction => Assert.True(instruction.To - instruction.From > MinSeconds, instruction.Text));
        Assert.True(_shown[1].From - _shown[0].To > MinPause);
    }

    private static bool CloseDialog()
    {
        if (UIPortraitDialog.HasInstance)
            Pointers.Click(UIPortraitDialog.Instance.BgMask.SceneNode);
        return false;
    }

    private void RecordText()
    {
        var text = UIGuideTips.HasInstance ? UIGuideTips.Instance.Msg.Text
            : UIGuideIconTips.HasInstance ? UIGuideIconTips.Instance.Msg.Text : "";
        var now = Clock.RealTime;
        if (_shown.Count > 0 && _shown[^1].Text == text && now - _shown[^1].To < 0.2)
            _shown[^1] = _shown[^1] with { To = now };
        else if (text != "")
            _shown.Add((text, now, now));
    }
}
