namespace Skirmish.Client;

/// <summary>A trick (usable item) with its description, count and price.</summary>
public sealed class UseItemCell : Component
{
    public Image Icon;
    public Label ItemName;
    public Label ItemDes;
    public Label ItemNum;

    /// <summary>The maximum number of uses per battle.</summary>
    public Label ItemUseMax;
    public Label EquipText;
    public RowList FeeBtns;

    private UseItemData? _item;
    private Action<UseItemData>? _equip;

    public void Init(UseItemData item, Action<UseItemData> equip)
    {
        (_item, _equip) = (item, equip);
        Icon.Sprite = IconSpriteManager.Get(IconSpriteType.UseItem, item.BaseData.Id);
        ItemName.Text = item.BaseData.Name;
        ItemDes.Text = item.BaseData.Desc;
        ItemNum.Text = $"{item.Count}";
        ItemUseMax.Text = Texts.Get("Room_TrickLimit", item.BaseData.MaxUseCount);
        EquipText.Text = Texts.Get(item.Equip ? "Common_Already" : "Room_Pack");
        FeeBtns.Fill(item.Consumes, (UIBuyButton button, Msg.Consume price) =>
            button.Show(price, currency => UIHallShopConfirm.ShowBuyRoleProp(item, currency)));
    }

    [Control]
    private void OnClickEquip() => _equip?.Invoke(_item!);
}
