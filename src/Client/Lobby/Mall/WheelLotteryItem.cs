namespace Skirmish.Client;

/// <summary>A field of the wheel.</summary>
public sealed class WheelLotteryItem : Component
{
    public UIAwardItem AwdItem;

    /// <param name="award">Null for an empty field.</param>
    public void Init(int index, float angle, Msg.Award? award)
    {
        SceneNode.LocalAngle = index * angle;
        AwdItem.SceneNode.SetActive(award != null);
        if (award != null)
            AwdItem.InitAward(award);
    }
}
