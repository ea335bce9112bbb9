namespace Skirmish.Client;

/// <summary>Shows the possible contents of a chest.</summary>
[ResourceConfig("UI/Popup/UIPopupChest")]
public sealed class UIPopupChest : UIMenu<UIPopupChest>
{
    public Label txtName;
    public Label TxtDesc;
    public Image chestIcon;
    public SceneNode ObjMoney;
    public Label TxtMoney;
    public SceneNode ObjDiamond;
    public Label TxtDiamond;
    public SceneNode OjbMaterial;
    public Label TxtRunes;
    public Label TxtRareRunes;

    /// <param name="level">0 for the player's own level.</param>
    public static void Show(uint chestId, uint level = 0)
    {
        var chest = new ChestData(chestId, level);
        if (chest.BaseData is { } row)
            ShowPopup().Show(chest, row);
    }

    private void Show(ChestData chest, Msg.BoxData row)
    {
        (txtName.Text, TxtDesc.Text) = (row.Name, row.Desc);
        chestIcon.Sprite = IconSpriteManager.Get(IconSpriteType.Chest, $"chest_{chest.ResId}_0");
        (TxtMoney.Text, TxtDiamond.Text) = (Range(chest.MoneyMin, chest.MoneyMax), Range(chest.DiamondMin, chest.DiamondMax));
        (TxtRunes.Text, TxtRareRunes.Text) = (Util.NumberToString(chest.RuneCount), chest.RareRunes);
        ObjMoney.SetActive(chest.HasMoney);
        ObjDiamond.SetActive(chest.HasDiamond);
        OjbMaterial.SetActive(chest.HasRune);
    }

    private static string Range(int min, int max) =>
        min == max ? Util.NumberToString(max) : $"{Util.NumberToString(min)} - {Util.NumberToString(max)}";
}
