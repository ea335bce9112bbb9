namespace Skirmish.Client;

/// <summary>What a chest may contain.</summary>
[ResourceConfig("UI/Popup/UIPopupChest")]
public sealed class UIPopupChest : UIMenu<UIPopupChest>
{
    public Label txtName;
    public Label TxtDesc;
    public Image chestIcon;
    public SceneNode ObjMoney;
    public Label TxtMoney;
    public SceneNode OjbMaterial;
    public Label TxtRunes;

    /// <param name="danLvl">Of the player: chests grow with him.</param>
    public static void Show(uint chestId, uint danLvl)
    {
        if (Tables.GetBoxDataById(chestId, danLvl) is { } chest)
            ShowPopup().Show(chest);
    }

    private void Show(Msg.BoxData chest)
    {
        var inside = chest.DescItems.ToDictionary(item => item.Type, item => item.Count);
        var least = inside.GetValueOrDefault(Msg.BOXDESCTYPE.MoneyLower);
        var most = inside.GetValueOrDefault(Msg.BOXDESCTYPE.MoneyUpper);
        var runes = inside.GetValueOrDefault(Msg.BOXDESCTYPE.CardCount);
        (txtName.Text, TxtDesc.Text) = (chest.Name, chest.Desc);
        chestIcon.Sprite = IconSpriteManager.Get(IconSpriteType.Chest, $"chest_{chest.ResId}_0");
        TxtMoney.Text = least == most ? Util.NumberToString(most) : $"{Util.NumberToString(least)} - {Util.NumberToString(most)}";
        TxtRunes.Text = Util.NumberToString(runes);
        ObjMoney.SetActive(most > 0);
        OjbMaterial.SetActive(runes > 0);
    }
}
