namespace Skirmish.Client;

/// <summary>Somebody who will play in the battle that is being loaded.</summary>
[ResourceConfig("UI/Battle/UIBattleLoadingPlayerIcon")]
public sealed class UIBattleLoadingPlayerIcon : PrefabInstance<UIBattleLoadingPlayerIcon>
{
    private const uint ComputerPortrait = 10000;

    private static readonly Color StillLoading = new(0.55f, 0.55f, 0.55f);

    public Image Icon;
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
        Border.Color = player.ID == GameStuff.GameCreateaInfo!.HostPlayerId ? CampColors.Own : CampColors.Of(player.CampId);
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
