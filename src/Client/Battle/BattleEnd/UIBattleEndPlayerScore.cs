namespace Skirmish.Client;

/// <summary>A player and the points that were earned.</summary>
[ResourceConfig("UI/Battle/BattleEnd/UIBattleEndPlayerScore")]
public sealed class UIBattleEndPlayerScore : PrefabInstance<UIBattleEndPlayerScore>
{
    public Image Back;
    public Image Portrait;
    public Label TxtName;
    public Label TxtScore;

    public void Init(BattlePlayer player)
    {
        if (player == GameStuff.HostPlayer)
            Back.Color = Theme.Own;
        Portrait.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, player.Context.Options.GetOrgRoleId(player.RoleId));
        TxtName.Text = player.UserName;
        TxtScore.Text = player.ShownScore.ToString();
    }
}
