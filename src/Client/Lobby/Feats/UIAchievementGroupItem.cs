/*
 * Shows the current level of a feat with its progress and stars, and claims its award.
 */
namespace Skirmish.Client;

/// <summary>A feat, with a star for each of its levels.</summary>
[ResourceConfig("Widgets/UIAchievementGroupItem")]
public sealed class UIAchievementGroupItem : GoalRow
{
    public Label TxtTitle;
    public RowList Stars;

    private AchievementData? _feat;

    public void Init(AchievementGroupData agd)
    {
        // Without a level to show, the row keeps its previous content.
        if (agd.CurShowData is not { } feat)
            return;
        _feat = feat;
        var (row, unit) = (feat.BaseData, Math.Max(1, feat.BaseData.Unit));
        // Progress is counted in whole units: 2500 of 10000 with a unit of 1000 reads "2/10". A
        // unit of 0 counts as 1.
        var (done, all) = (feat.CurProg / unit, feat.TargetProg / unit);
        TxtTitle.Text = row.Name;
        Show(
            row.Desc, all == 0 ? 1 : (float)done / all, $"{done}/{all}", row.Awards.Take(1),
            feat.State == eAchiState.CanGet, feat.State == eAchiState.IsGot, row.Cond);
        var lit = agd.Items.Count(item => item.State == eAchiState.IsGot);
        AchievementIcons.ShowStars(Stars, (uint)lit, agd);
    }

    protected override void ClaimAwards()
    {
        // Read before the request, since the row may have changed or gone by the time of the
        // reply.
        var (star, page) = (Stars.SceneNode.Position, SceneNode.GetAbove<UIHallAchievementOther>());
        AchievementMgr.Instance.ReqGetAchievementAward(_feat!.ID, rsp =>
        {
            if (rsp != null && page)
                page.ShowMoveStar(star);
        });
    }
}
