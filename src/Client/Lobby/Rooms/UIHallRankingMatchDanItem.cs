namespace Skirmish.Client;

/// <summary>A rank of the league.</summary>
public sealed class UIHallRankingMatchDanItem : Component
{
    public Image ImgDan;
    public Label TxtDan;

    /// <summary>Shown on the player's current rank.</summary>
    public SceneNode ObjCur;
    public Label TxtCurMedal;

    /// <summary>The rank at which a player of this rank starts the next season.</summary>
    public Label TxtReset;

    /// <summary>The award for this rank at the end of the season.</summary>
    public Label AwardMoneyCnt;

    private static PlayerInfo Player => SelfPlayerInfo.Instance.PlayerInfo;

    public void Init(DanData dan)
    {
        ImgDan.Sprite = IconSpriteManager.Get(IconSpriteType.Dan, dan.DanLv);
        TxtDan.Text = dan.BaseData.Name;
        ObjCur.SetActive(dan.DanLv == Player.DanLv);
        TxtCurMedal.Text = ProgressIn(dan);
        TxtReset.Text = Texts.Get("RM_NextSeason", DanDataMgr.Instance.GetDanDataByScore(dan.ResetScore)?.BaseData.Name ?? "");
        var money = Item.Sum(Tables.GetRankSeasonAward(Player.CurrentSeason, dan.DanLv) ?? [], Msg.ITEMTYPE.Money);
        AwardMoneyCnt.SceneNode.Parent!.SetActive(money > 0);
        AwardMoneyCnt.Text = Util.NumberToString(money);
    }

    private static string ProgressIn(DanData dan)
    {
        var (minScore, ownDan) = (dan.BaseData.Score, Player.DanLv);
        if (Tables.GetDan(dan.DanLv + 1) is not { } next)
            return dan.DanLv <= ownDan ? $"{Player.MedalCount - minScore}" : "";
        var range = next.Score - minScore;
        return dan.DanLv == ownDan ? $"{Player.MedalCount - minScore}/{range}" : dan.DanLv > ownDan ? $"0/{range}" : $"{range}/{range}";
    }
}
