namespace Skirmish.Client;

/// <summary>A jar that fills with money over time. Pressing it collects the money.</summary>
public sealed class UIGoldMine : Component, IGainsPresenter
{
    private const float RefreshInterval = 0.2f;
    private const float MediumLevel = 0.3f, HighLevel = 0.6f;

    public Image ImgGMGold;

    /// <summary>Pictures for a low, medium and high level.</summary>
    public Sprite[] SprGMGolds;
    public Label TxtGMGoldCnt;

    /// <summary>Shown if the jar is full.</summary>
    public SceneNode ObjFull;

    private (int Minutes, uint Dan, uint Vip) _shown = (-1, 0, 0);

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    /// <summary>Animates the collected money.</summary>
    public bool Present(Gains gains)
    {
        if (gains.Message is not Msg.CSRspMoneyAccumulate)
            return false;
        var gold = Item.Sum(gains.Awards.Select(gain => gain.Award), Msg.ITEMTYPE.Money);
        UIPopupAwardGold.ShowGold((uint)gold, ImgGMGold.SceneNode.Position);
        return true;
    }

    protected override void OnEnable() => Delay(RefreshGMState, 0, RefreshInterval);

    protected override void OnDisable() => CancelDelays();

    private void RefreshGMState()
    {
        var state = (Self.GetGMWorkTime() / 60, Self.GMDanLv, Self.GMVipLv);
        if (state == _shown)
            return;
        _shown = state;
        var level = (float)Self.GetGMWorkTime() / SelfPlayerInfo.GMMaxTime;
        ImgGMGold.Sprite = SprGMGolds[level <= MediumLevel ? 0 : level >= HighLevel ? 2 : 1];
        ObjFull.SetActive(Self.IsGMFree());
        TxtGMGoldCnt.Text = Util.NumberToString(Self.GetCurGMGoldCnt());
    }

    [Control]
    private void OnClickMine()
    {
        if (Self.GetCurGMGoldCnt() > 0)
            Self.ReqGetGoldMine();
        else
            UIPopupTips.ShowItem(SceneNode, Texts.Get("Hall_Mine"), string.Join('\n', Describe()));
    }

    // The production rate depends on the league rank and the VIP level.
    private static IEnumerable<string> Describe()
    {
        var rank = DanDataMgr.Instance.GetDanName(Self.GMDanLv);
        yield return Texts.Get("Main_26", Self.GMHourCnt) + (rank == "" ? "" : $" ({rank})");
        if (VipMemberInfo.GetDataByLv(Self.GMVipLv) is { MoneyAccumulateCoefficient: > 0 } vip)
            yield return $"VIP {vip.Level}: {VipLevels.DescribeMoneyBonus(vip)}";
        yield return Texts.Get("Hall_Mine_Des", SelfPlayerInfo.GMMaxTime / 3600);
    }
}
