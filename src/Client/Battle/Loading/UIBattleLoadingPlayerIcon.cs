namespace Skirmish.Client;

/// <summary>The card of a player on the loading screen.</summary>
[ResourceConfig("UI/Battle/UIBattleLoadingPlayerIcon")]
public sealed class UIBattleLoadingPlayerIcon : PrefabInstance<UIBattleLoadingPlayerIcon>
{
    private static readonly Color LoadingTint = new(0.55f, 0.55f, 0.55f);

    /// <summary>Has the colour of the player's side.</summary>
    public Image Side;
    public Image Icon;

    /// <summary>The player's portrait frame.</summary>
    public Image Border;
    public Label NameText;
    public Label CorpsName;

    private BattlePlayerData _player = null!;

    public void Init(BattlePlayerData player)
    {
        _player = player;
        // Neighbours (simulated players) have their own portraits.
        var isBot = RobotId.Is(player.UserId) || (player.IsComputer && player.PortraitId == 0);
        Icon.Sprite = IconSpriteManager.Get(IconSpriteType.PlayerPortrait, isBot ? RobotId.Portrait : player.PortraitId);
        Util.SetPictureFrameContent(Border, player.PicFrameId, player.VipLvl);
        Side.Color = player.ID == GameStuff.GameCreateaInfo!.HostPlayerId ? CampColors.Own : CampColors.Of(player.CampId);
        NameText.Text = player.UserName;
        CorpsName.SceneNode.SetActive(player.CorpsName != "");
        CorpsName.Text = $"<{player.CorpsName}>";
    }

    protected override void OnLateUpdate()
    {
        if (BattleLoadingState.Instance is { Active: true } loading)
            Icon.Color = loading.IsReady(_player) ? Color.White : LoadingTint;
    }
}
