namespace Skirmish.Client;

/// <summary>A player in a line of the feed, in the colour of its side.</summary>
public sealed class UIBattleTipsPlayer : Component
{
    public CanvasGroup Group;
    public Image IconBg;
    public Image Icon;
    public Label Name;
    public Color ColorSelf;
    public Color ColorEnemy;

    public void Show(BattlePlayer? player)
    {
        Group.Alpha = player != null ? 1 : 0;
        if (player == null)
            return;

        Icon.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, player.LastValidRoleId);
        Name.Text = Utility.GetShortString(player.UserName, Name)!;
        IconBg.Color = Name.Color = player.CampId == GameStuff.HostCamp ? ColorSelf : ColorEnemy;
    }
}
