namespace Skirmish.Client;

/// <summary>A field of the wheel.</summary>
public sealed class WheelLotteryItem : Component
{
    public UIAwardItem AwdItem;
    public Label TxtName;

    /// <param name="award">Null for an empty field.</param>
    public void Init(int index, float angle, Msg.Award? award)
    {
        SceneNode.LocalAngle = index * angle;
        AwdItem.SceneNode.SetActive(award != null);
        TxtName.Text = award == null ? "" : AwardTips.NameOf(award);
        if (award == null)
            return;
        AwdItem.InitAward(award);
        AwdItem.CntTxt!.Text = AwdItem.Cnt > 1 ? $"× {Util.NumberToString(AwdItem.Cnt)}" : "";
    }
}
