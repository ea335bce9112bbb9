namespace Skirmish.Client;

/// <summary>Something that the player gets.</summary>
public sealed class UIAwardItem : Component
{
    public Image Icon;
    public Label Count;

    public void InitAward(Msg.Award award)
    {
        Icon.Sprite = AwardLook.IconOf(award);
        Count.Text = $"+ {Util.NumberToString(Item.Of(award).Count)}";
    }
}
