namespace Skirmish.Client;

/// <summary>An award that comes with the purchase of passport levels.</summary>
public sealed class UIBPShowAwardItem : Component
{
    public UIAwardItem AwdItem;

    /// <summary>Marks the awards of the golden passport.</summary>
    public SceneNode ObjHonour;

    public void Init(Msg.Award award, bool isHonour)
    {
        AwdItem.InitAward(award);
        ObjHonour.SetActive(isHonour);
    }
}
