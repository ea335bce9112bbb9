/*
 * Shows the award for reaching a number of stars, and requests it when claimed.
 */
namespace Skirmish.Client;

/// <summary>An award for a number of stars.</summary>
public sealed class UIAchievementStageItem : Component
{
    public Image ImgIcon;
    public Label TxtDes;
    public RowList Awards;
    public ClaimButton Claim;

    private AchievementStageData? _asd;

    public void Init(AchievementStageData asd)
    {
        _asd = asd;
        ImgIcon.Sprite = AchievementIcons.IconOf(asd);
        TxtDes.Text = Texts.Get("Achi_NeedStar", asd.NeedStarCnt);
        Awards.FillAwards(asd.BaseData.Awards);
        Claim.Show(asd.State == eAchiState.CanGet, asd.State == eAchiState.IsGot);
    }

    /// <summary>
    /// Added once per row, not in Init, so refilling adds no second handler. It reads _asd when
    /// clicked and thus claims the stage shown last.
    /// </summary>
    protected override void OnCreate() => Claim.Claim.Add(_ => AchievementMgr.Instance.ReqGetAchiAward(_asd!.NeedStarCnt));
}
