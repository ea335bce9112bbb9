namespace Skirmish.Client;

/// <summary>A step of the league.</summary>
public sealed class UIHallRankingMatchDanItem : Component
{
    public Image ImgDan;
    public Label TxtDan;

    /// <summary>The player stands on it.</summary>
    public SceneNode ObjCur;
    public Label TxtCurMedal;

    /// <summary>What the season's end brings here.</summary>
    public Label AwardMoneyCnt;

    private static PlayerInfo Player => SelfPlayerInfo.Instance.PlayerInfo;

    public void Init(DanData dan)
    {
        ImgDan.Sprite = IconSpriteManager.Get(IconSpriteType.Dan, dan.DanLv);
        TxtDan.Text = dan.BaseData.Name;
        ObjCur.SetActive(dan.DanLv == Player.DanLv);
        TxtCurMedal.Text = ProgressIn(dan);
        var money = (Tables.GetRankSeasonAward(Player.CurrentSeason, dan.DanLv) ?? [])
            .Where(award => award.Type == Msg.ITEMTYPE.Money).Sum(award => award.Para[0]);
        AwardMoneyCnt.SceneNode.Parent!.SetActive(money > 0);
        AwardMoneyCnt.Text = Util.NumberToString(money);
    }

    private static string ProgressIn(DanData dan)
    {
        var (floor, own) = (dan.BaseData.Score, Player.DanLv);
        if (Tables.GetDan(dan.DanLv + 1) is not { } next)
            return dan.DanLv <= own ? $"{Player.MedalCount - floor}" : "";
        var span = next.Score - floor;
        return dan.DanLv == own ? $"{Player.MedalCount - floor}/{span}" : dan.DanLv > own ? $"0/{span}" : $"{span}/{span}";
    }
}
