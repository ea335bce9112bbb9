using System.Globalization;

namespace Skirmish.Client;

/// <summary>A player in the battle result. Pressing the row opens a menu of actions.</summary>
public sealed class UIBattleResultItem : Component
{
    public Image ImgBack;
    public Image Portrait;
    public Image Border;
    public Label TxtName;

    /// <summary>The player's level and league rank. Hidden on the titles page, which has no room for them.</summary>
    public SceneNode ObjStanding;
    public Label TxtLv;
    public Image ImgDan;
    public Button BtnFollow;

    /// <summary>The player's titles.</summary>
    public Label TxtTitle;

    // The contents of the other pages.
    public SceneNode ObjKda;
    public SceneNode ObjDhc;
    public SceneNode ObjTalent;

    /// <summary>Kills, deaths, assists.</summary>
    public Label[] TxtKda;
    public Label TxtScore;

    /// <summary>Damage dealt, damage taken, healing.</summary>
    public BattleShareBar[] Shares;
    public UIBattleRestultTalentOptItem[] TalentOptItems;

    private Msg.CSDTPvpPlayerStat _stat;
    private BattleResultPage _page;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    public bool HasTitles => _stat.TitleIds.Count > 0;

    private uint Dan => Math.Max(1, _stat.Cup);
    private string DanName => DanDataMgr.Instance.GetDanName(Dan);

    private bool IsOtherPlayer => _stat.Id != "" && _stat.Id != Self.UserId && !RobotId.Is(_stat.Id);
    private bool CanFollow => IsOtherPlayer && !Self.FollowList.Contains(_stat.Id);

    public void Show(Msg.CSDTPvpPlayerStat stat, Msg.CSDTCampData camp, BattleResultPage page)
    {
        (_stat, _page) = (stat, page);
        ImgBack.Color = BattleEvalData.IsSelf(stat) ? Theme.Mine : Theme.Card;
        Util.SetPortraitContent(Portrait, stat.HeadPic);
        UIUtil.RefreshVipInfo(stat.VipLvl, stat.MonthCardUser, stat.HeadPicFrame, Border, TxtName);
        TxtName.Text = stat.UsrName;
        ShowStanding(page != BattleResultPage.Titles);
        TxtTitle.SceneNode.SetActive(page == BattleResultPage.Titles);
        TxtTitle.Text = BattleTitles.Describe(stat) is not "" and var titles ? titles : $"{DanName} · {TxtLv.Text}";
        ShowStats(page == BattleResultPage.Stats);
        ShowDamage(camp, page == BattleResultPage.Damage);
        ShowTalents(page == BattleResultPage.Talents);
        ShowFollow();
    }

    protected override void OnCreate() => this.Watch(ShowFollow, Self.FollowListChangeCallback);

    private void ShowFollow() => BtnFollow.SceneNode.SetActive(_page == BattleResultPage.Titles && CanFollow);

    private void ShowStanding(bool active)
    {
        ObjStanding.SetActive(active);
        TxtLv.Text = Texts.Get("Common_Lv_1", Math.Max(1, _stat.Lvl));
        ImgDan.Sprite = IconSpriteManager.Get(IconSpriteType.Dan, Dan);
    }

    private void ShowStats(bool active)
    {
        ObjKda.SetActive(active);
        TxtKda[0].Text = $"{_stat.KillNum}";
        TxtKda[1].Text = $"{_stat.DeathNum}";
        TxtKda[2].Text = $"{_stat.AssistKillNum}";

        // Stored in tenths, as a signed value.
        TxtScore.Text = Texts.Get("Result_Mark", string.Create(CultureInfo.InvariantCulture, $"{(int)_stat.Score / 10f:0.0}"));
    }

    private void ShowDamage(Msg.CSDTCampData camp, bool active)
    {
        ObjDhc.SetActive(active);
        Shares[0].Show(_stat.TotalOutputDamage, camp.PlayerStat.Sum(stat => stat.TotalOutputDamage));
        Shares[1].Show(_stat.TotalDamage, camp.PlayerStat.Sum(stat => stat.TotalDamage));
        Shares[2].Show(_stat.TotalCure, camp.PlayerStat.Sum(stat => stat.TotalCure));
    }

    private void ShowTalents(bool active)
    {
        ObjTalent.SetActive(active);
        var role = _stat.Roles.LastOrDefault();
        for (var i = 0; i < TalentOptItems.Length; i++)
            TalentOptItems[i].Init(role?.Id ?? 0, i + 1, i < role?.Talents.Count ? (int)role.Talents[i] : -1);
    }

    /// <summary>Shows the reasons of the titles.</summary>
    [Control]
    private void OnClickTitles()
    {
        if (BattleTitles.Explain(_stat) is not "" and var titles)
            UIPopupTips.ShowItem(TxtTitle.SceneNode, Markup.Literal(_stat.UsrName), titles);
        else
            OnClick();
    }

    [Control]
    private void OnClickDan() => UIPopupTips.ShowItem(ImgDan.SceneNode, Texts.Get("Rank_Tab_0"), DanName);

    [Control]
    private void OnClickFollow()
    {
        BtnFollow.Interactable = false;
        Self.ReqFollow(_stat.Id, _ => BtnFollow.Interactable = true);
    }

    [Control]
    private void OnClick()
    {
        var actions = new List<(string, Action?)>();
        if (CanFollow)
            actions.Add((Texts.Get("Result_Follow"), OnClickFollow));
        if (IsOtherPlayer && !Self.Blacklist.Contains(_stat.Id))
            actions.Add((Texts.Get("Result_Ignore"), () => Self.ReqAddToBlacklist(_stat.Id)));
        if (IsOtherPlayer)
        {
            actions.Add((Texts.Get("Result_Card"), () => UIHallPlayerInfo.Show(_stat.Id)));
            if (HallEvalState.EvalData is { IsCustom: false, Result.PvpId: var battle } && UIHallReport.CanReport(battle, _stat.Id))
                actions.Add((Texts.Get("Card_Report"), () => UIHallReport.ShowReport(battle, _stat)));
        }
        if (actions.Count > 0)
            UIPopupButtonMenu.Show(TxtName.SceneNode.Position, [.. actions]);
    }
}
