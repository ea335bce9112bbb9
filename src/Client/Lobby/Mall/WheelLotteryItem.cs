namespace Skirmish.Client;

/// <summary>A segment of the wheel.</summary>
public sealed class WheelLotteryItem : Component
{
    public UIAwardItem AwdItem;

    /// <param name="award">Null for an empty segment.</param>
    public void Init(int index, float angle, Msg.Award? award)
    {
        SceneNode.LocalAngle = index * angle;
        AwdItem.SceneNode.SetActive(award != null);
        if (award != null)
            AwdItem.InitAward(award);
    }
}
