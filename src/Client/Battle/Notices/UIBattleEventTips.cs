namespace Skirmish.Client;

/// <summary>A message about a player, such as a signal from a team mate.</summary>
[AutoCreateSingleton]
[ResourceConfig("UI/Battle/UIBattleEventTips")]
public sealed class UIBattleEventTips : BattleBanner<UIBattleEventTips>
{
    public SceneNode RoleIconNode;

    /// <summary>Has the colour of the player's side, like the name.</summary>
    public Image RoleBg;
    public Image RoleIcon;
    public Label PlayerName;
    public Label Msg;
    public SceneNode EventTypeNode;
    public Image EventTypeIcon;

    /// <summary>Indexed by event type. Other types have no icon.</summary>
    public Sprite[] SignalTypeSprites = [];

    public static void Show(BattlePlayer? player, string tips, int evtType = -1, float hideTime = 0)
    {
        if (CanShow)
            Instance.Init(player, tips, evtType, hideTime);
    }

    private void Init(BattlePlayer? player, string tips, int evtType, float hideTime)
    {
        RoleIconNode.SetActive(player != null);
        PlayerName.SceneNode.SetActive(player != null);
        if (player != null)
        {
            RoleBg.Color = PlayerName.Color = CampColors.Of(player.CampId);
            RoleIcon.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, player.RoleId);
            PlayerName.Text = player.UserName;
        }
        Msg.Text = tips;

        var hasIcon = (uint)evtType < (uint)SignalTypeSprites.Length;
        EventTypeNode.SetActive(hasIcon);
        if (hasIcon)
            EventTypeIcon.Sprite = SignalTypeSprites[evtType];
        Appear(hideTime);
    }
}
