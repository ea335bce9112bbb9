namespace Skirmish.Client;

/// <summary>A player in a line of the event list.</summary>
public sealed class UIBattleTipsPlayer : Component
{
    public Image IconBg;
    public Image Icon;
    public Label Name;
    public Color ColorSelf;
    public Color ColorEnemy;

    public void Show(BattlePlayer? player)
    {
        SceneNode.SetActive(player != null);
        if (player == null)
            return;

        Icon.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, player.LastValidRoleId);
        Name.Text = player.UserName;
        IconBg.Color = Name.Color = player.CampId == GameStuff.HostCamp ? ColorSelf : ColorEnemy;
    }
}
