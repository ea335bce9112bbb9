using System.Collections;

namespace Skirmish.Client;

/// <summary>
/// The lottery: a light runs around a ring of prizes and stops at the one that the player has won. The server has already added the prize
/// to the account, so the player may leave at any time.
/// </summary>
[ResourceConfig("UI/Hall/Mall/UIHallMallLottery")]
public sealed class UIHallMallLottery : Component, IGainsPresenter
{
    // The duration of one step of the light at the start, in between, and at the end.
    private const float StartStepSeconds = 0.5f;
    private const float FastStepSeconds = 0.05f;
    private const float EndStepSeconds = 0.75f;

    private const int SpeedUpSteps = 8;
    private const int SlowDownSteps = 12;
    private const float MinFastSeconds = 2;

    public UIMallLotteryItem[] Items;
    public Label TxtTotalTickets;
    public Label TxtLuckValue;
    public Slider ImgLuckPro;
    public UILotteryOption Once;
    public UILotteryOption More;

    private Gains? _gains;
    private IDisposable? _delayedCounters;
    private bool _hasReply;
    private bool _isSkipped;
    private Routine? _run;
    private int _litIndex;

    private static ShopMgr Shop => ShopMgr.Instance;

    /// <summary>Delays the award popup until the light has stopped.</summary>
    public bool Present(Gains gains)
    {
        if (gains.Message is not Msg.CSRspLottery || _run == null)
            return false;
        (_gains, _delayedCounters) = (gains, this.Hold(gains.DelayCounters()));
        return true;
    }

    protected override void OnCreate()
    {
        foreach (var prize in Tables.CommonCfgInfo.LotteryAwards.Where(prize => prize.Index <= Items.Length))
            Items[prize.Index - 1].Init(prize);
        this.Watch(RefreshUI, Shop.LotteryDataChgDlg, SelfPlayerInfo.Instance.GetAttr(PlayerAttrType.LotteryTicket).ValueChangeDelg);
    }

    protected override void OnDestroy()
    {
        if (_gains != null)
            LobbyUi.ShowAfterwards(_gains);
    }

    private void RefreshUI()
    {
        TxtTotalTickets.Text = $"× {Shop.TotalLotteryTicketCnt}";
        // Not during a draw: the new value would reveal the result too early.
        if (_run == null)
            ShowLuck();
        var options = Tables.CommonCfgInfo.LotteryConsumes.OrderBy(option => option.LotteryCount).ToList();
        Once.Show(options.ElementAtOrDefault(0), Start);
        More.Show(options.ElementAtOrDefault(1), Start);
    }

    private void ShowLuck()
    {
        var needed = Tables.CommonCfgInfo.MustHitNeedLucky;
        TxtLuckValue.Text = Texts.Get("Lottery_Luck", needed - Shop.LotteryLuckValue);
        ImgLuckPro.Value = Shop.LotteryLuckValue / (float)Math.Max(1, needed);
    }

    // Pressing again during a draw skips the animation.
    private void Start(Msg.LotteryConsume option)
    {
        _isSkipped = _run != null;
        if (_run != null)
            return;
        if (AwardConsumeHandler.CheckCanConsume(option.Consumes, showTips: false))
            _run = StartRoutine(Draw(option));
        else
            UIPopupToken.Show(Msg.ITEMTYPE.LotteryTicket);
    }

    [Control]
    private void OnClickWheel() => UIWheelLottery.ShowPopup();

    [Control]
    private void OnClickAmber() => UIPopupWraitstoneShop.ShowPopup();

    private IEnumerator Draw(Msg.LotteryConsume option)
    {
        (_gains, _hasReply) = (null, false);
        foreach (var item in Items)
            item.Reset();
        Shop.ReqLottery(option.Index, _ => _hasReply = true);

        for (var i = 0; i < SpeedUpSteps && !_isSkipped; i++)
            yield return Step(float.Lerp(StartStepSeconds, FastStepSeconds, i / (float)SpeedUpSteps));
        for (var time = 0f; (time < MinFastSeconds && !_isSkipped) || !_hasReply; time += FastStepSeconds)
            yield return Step(FastStepSeconds);
        if (_gains?.Message is Msg.CSRspLottery won)
        {
            foreach (var prize in won.LotteryAwards.Where(prize => prize.Index <= Items.Length))
                yield return RunTo((int)prize.Index - 1, slowly: won.LotteryAwards.Count == 1);
            UIPopupLotteryAward.Show(_gains, _delayedCounters!);
            _gains = null;
        }
        else
        {
            Items[_litIndex].Reset();
        }
        ShowLuck();
        _run = null;
    }

    // Moves the light to a prize and marks it. It slows down only for a single draw.
    private IEnumerator RunTo(int target, bool slowly)
    {
        var steps = (target - _litIndex + Items.Length) % Items.Length;
        if (slowly && steps < SlowDownSteps)
            steps += Items.Length;
        for (; steps > 0 && !_isSkipped; steps--)
        {
            var slowness = slowly ? Math.Max(0, 1 - steps / (float)SlowDownSteps) : 0;
            yield return Step(float.Lerp(FastStepSeconds, EndStepSeconds, slowness));
        }
        Items[_litIndex].Light(false);
        _litIndex = target;
        Items[target].Light(true);
        AudioManager.Instance.PlaySound("AbRes/Audio/UI/ui_treasure");
        Items[target].Win();
        yield return Wait.Seconds(_isSkipped ? 0.1f : slowly ? 1 : 0.5f);
    }

    private Wait Step(float seconds)
    {
        Items[_litIndex].Light(false);
        _litIndex = (_litIndex + 1) % Items.Length;
        Items[_litIndex].Light(true);
        AudioManager.Instance.PlaySound("AbRes/Audio/UI/click");
        return Wait.Seconds(seconds);
    }
}
