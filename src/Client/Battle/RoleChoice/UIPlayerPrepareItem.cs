namespace Skirmish.Client;

/// <summary>A team mate, and whether they have chosen a fighter.</summary>
[ResourceConfig("UI/Common/UIPlayerPrepareItem")]
public sealed class UIPlayerPrepareItem : PrefabInstance<UIPlayerPrepareItem>
{
    public Image Icon;
    public Label NameText;
    public SceneNode ReadyNode;

    public void Refresh(BattlePlayer player)
    {
        ReadyNode.SetActive(player.RoleId != 0);
        if (player.RoleId != 0)
            Icon.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, player.RoleId);
        NameText.Text = Utility.GetShortString(player.UserName, NameText)!;
    }
}
