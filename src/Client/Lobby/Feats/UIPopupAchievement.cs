namespace Skirmish.Client;

/// <summary>Announces a new feat. It closes automatically.</summary>
[ResourceConfig("UI/Hall/Achievement/UIPopupAchievement")]
public sealed class UIPopupAchievement : UIMenu<UIPopupAchievement>
{
    private const float ShowTime = 3;

    public Label TxtTitle;
    public Label TxtDes;
    public RowList Stars;

    public static void Show(AchievementData feat)
    {
        var popup = ShowPopup();
        popup.TxtTitle.Text = feat.BaseData.Name;
        popup.TxtDes.Text = feat.BaseData.Desc;
        AchievementIcons.ShowStars(popup.Stars, feat.StarCnt, feat.Group);
        popup.Delay(popup.Close, ShowTime);
    }

    [Control]
    private void OnClickGo()
    {
        Close();
        HallState.Go(HallAchievementState.Name);
    }
}
