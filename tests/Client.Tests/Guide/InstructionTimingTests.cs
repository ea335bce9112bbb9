/*
 * Samples the visible instruction while guides run, joins the samples into intervals, and checks
 * how long these last and how far apart they are. RecordInstruction takes one sample, so it has to
 * run inside the condition of Until, which is evaluated again and again. One test plays the first
 * battle and lowers the player's health at a given second; the other two skip the tutorial and
 * watch hints on the main screen.
 */
using Skirmish.Client.Tests.Start;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Guide;

/// <summary>Instructions stay visible long enough to be read, and do not overlap.</summary>
public sealed class InstructionTimingTests : ServerTest
{
    // Seconds to read two lines, and between two hints.
    private const double MinReadSeconds = 3;
    private const double MinHintInterval = 15;

    /// <summary>
    /// In order of appearance. To is the time of the last sample that showed the text, so a text
    /// that was seen once has a length of zero.
    /// </summary>
    private readonly List<(string Text, double From, double To)> _instructions = [];

    protected override bool HasTutorial => true;

    [Theory]
    [InlineData(12)]
    [InlineData(42)]
    [InlineData(50)]
    public void Instructions_of_the_first_battle_do_not_interrupt_each_other(double damageTime)
    {
        EnterHall("Wick");
        Until(() => GuideManager.CurrentGuide?.Id == 1);
        GuideManager.Instance.SkipCurrentGuide();
        // CloseDialog returns false in both cases, so only the battle ends this wait, while
        // dialogs are clicked away in passing.
        Until(() => BattleRunState.IsInstanceActive || CloseDialog());
        Until(() => GameStuff.HostRoleEntity?.Unit is { IsAlive: true });
        var start = Clock.RealTime;
        Until(() =>
        {
            RecordInstruction();
            var time = Clock.RealTime - start;
            // Set again in each pass, so that other damage does not add up: with a maximum of
            // 1000, health is 1000 before damageTime and 250 from then on. Health that has reached
            // zero is left alone.
            if (GameStuff.HostRoleEntity?.Attr.GetAttr(AttrType.Hp, create: false) is BaseAttr { Value: > 0 } health)
                health.SetBaseValue(time < damageTime ? health.MaxValue : health.MaxValue / 4, causer: null);
            return time > 60;
        });
        Assert.All(_instructions, instruction => Assert.True(instruction.To - instruction.From > MinReadSeconds, instruction.Text));
        Assert.Contains(_instructions, instruction => instruction.Text == Texts.Get("Guide_Home"));
        Assert.Contains(_instructions, instruction => instruction.Text == Texts.Get("Guide_Thimble"));
    }

    [Fact]
    public void Two_hints_on_the_main_screen_appear_one_after_the_other()
    {
        EnterHall("Wick");
        GuideManager.Instance.SkipAll();
        var award = new Msg.Award { Type = Msg.ITEMTYPE.SoulCrystal, Para = { 9999 } };
        Server.Receive(Envelope.Wrap(new Msg.CSRspReportGuid { Awards = { award } }));
        EveryStepTests.GiveCharm();
        Until(() =>
        {
            HallState.ClosePopups();
            HiddenUntilBattles.ShowAll(UIHallMain.Instance.SceneNode, battles: 9);
            RecordInstruction();
            // Waits for the second hint to end as well, or its interval would be cut short and
            // fail the check of its length.
            return _instructions.Count == 2 && GuideManager.CurrentGuide == null;
        });
        Assert.All(_instructions, instruction => Assert.True(instruction.To - instruction.From > MinReadSeconds, instruction.Text));
        Assert.True(_instructions[1].From - _instructions[0].To > MinHintInterval);
    }

    [Fact]
    public void A_hint_that_a_popup_has_covered_appears_soon_after_it()
    {
        EnterHall("Wick");
        GuideManager.Instance.SkipAll();
        EveryStepTests.GiveCharm();
        Until(() =>
        {
            HallState.ClosePopups();
            HiddenUntilBattles.ShowAll(UIHallMain.Instance.SceneNode, battles: 9);
            return GuideManager.CurrentGuide != null;
        });
        UIPopupTipsDialog.Show("Popup");
        // The popup has to end the guide first. Recording starts only after the popup is closed,
        // so the first entry is the hint that comes back.
        Until(() => GuideManager.CurrentGuide == null);
        HallState.ClosePopups();
        var closeTime = Clock.RealTime;
        Until(() =>
        {
            RecordInstruction();
            return _instructions.Count > 0;
        });
        Assert.InRange(_instructions[0].From - closeTime, 0, 5);
    }

    private static bool CloseDialog()
    {
        if (UIPortraitDialog.HasInstance)
            Pointers.Click(UIPortraitDialog.Instance.BgMask.SceneNode);
        return false;
    }

    private void RecordInstruction()
    {
        // Text tips win over icon tips if both exist. Without either, the text is empty and is not
        // recorded.
        var text = UIGuideTips.HasInstance ? UIGuideTips.Instance.Msg.Text
            : UIGuideIconTips.HasInstance ? UIGuideIconTips.Instance.Msg.Text : "";
        var now = Clock.RealTime;
        // A gap of 0.2 seconds or more starts a new entry even for the same text: samples at 1.0,
        // 1.1 and 1.5 give the intervals 1.0 to 1.1 and 1.5 to 1.5.
        if (_instructions.Count > 0 && _instructions[^1].Text == text && now - _instructions[^1].To < 0.2)
            _instructions[^1] = _instructions[^1] with { To = now };
        else if (text != "")
            _instructions.Add((text, now, now));
    }
}
