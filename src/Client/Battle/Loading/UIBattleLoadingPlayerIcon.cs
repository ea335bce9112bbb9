namespace Skirmish.Client;

/// <summary>Somebody who will play in the battle that is being loaded.</summary>
[ResourceConfig("UI/Battle/UIBattleLoadingPlayerIcon")]
public sealed class UIBattleLoadingPlayerIcon : PrefabInstance<UIBattleLoadingPlayerIcon>
{
    private const uint ComputerPortrait = 10000;

    private static readonly Color StillLoading = new(0.55f, 0.55f, 0.55f);

    /// <summary>In the colour of his side.</summary>
    public Image Side;
    public Image Icon;

    /// <summary>The frame that he has chosen for himself.</summary>
    public Image Border;
    public Label NameText;
    public Label CorpsName;

    private BattlePlayerData _player = null!;

    public void Init(BattlePlayerData player)
    {
        _player = player;
        // Neighbours have a face of their own.
        Icon.Sprite = IconSpriteManager.Get(
            IconSpriteType.PlayerPortrait, player.IsComputer && player.PortraitId == 0 ? ComputerPortrait : player.PortraitId);
        Util.SetPictureFrameContent(Border, player.PicFrameId, player.VipLvl);
        Side.Color = player.ID == GameStuff.GameCreateaInfo!.HostPlayerId ? CampColors.Own : CampColors.Of(player.CampId);
        NameText.Text = player.UserName;
        CorpsName.SceneNode.SetActive(player.CorpsName != "");
        CorpsName.Text = $"<{player.CorpsName}>";
    }

    protected override void OnLateUpdate()
    {
        if (BattleLoadingState.Instance is { Active: true } loading)
            Icon.Color = loading.IsReady(_player) ? Color.White : StillLoading;
    }
}
