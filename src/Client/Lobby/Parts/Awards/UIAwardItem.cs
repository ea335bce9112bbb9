namespace Skirmish.Client;

/// <summary>Something that the player gets.</summary>
public sealed class UIAwardItem : Component
{
    public Image Icon;
    public Label Count;

    public void InitAward(Msg.Award award)
    {
        var item = Item.Of(award);
        Icon.Sprite = item.Id == 0 ? IconSpriteManager.Get(IconSpriteType.Token, (uint)item.Type)
            : IconSpriteManager.Get(item.Type == Msg.ITEMTYPE.Role ? IconSpriteType.RolePortrait : IconSpriteType.Goods, (uint)item.Id);
        Count.Text = $"+ {Util.NumberToString(item.Count)}";
    }
}
