namespace Skirmish.Client;

/// <summary>Base class of a row in player lists: portrait, name, side and respawn time.</summary>
public abstract class PlayerRow : PrefabInstance
{
    private const float Faint = 0.3f;

    /// <summary>Has the colour of the player's side.</summary>
    public Image ImgBack;

    /// <summary>Parent of all other widgets. Hidden if the row has no player.</summary>
    public SceneNode ObaRoot;
    public Image Icon;
    public Label PlayerName;
    [Optional] public Label? CorpsName;

    /// <summary>The fighter's level, in modes with levels.</summary>
    [Optional] public Label? TxtGenLv;

    // Seconds until the player respawns.
    public SceneNode ReviveTimeNode;
    public Label ReviveTime;

    /// <summary>The player passed to the last <see cref="Refresh"/>.</summary>
    protected BattlePlayer? Player { get; private set; }

    public void Refresh(BattlePlayer? player)
    {
        if (player != null && player != Player)
            ShowNames(player);
        Player = player;
        ObaRoot.SetActive(player != null);
        ImgBack.Color = (player == null ? Theme.Line : CampColors.Of(player)) with { a = Faint };
        if (player == null)
            return;

        UIUtility.SetActive(Icon, player.RoleId != 0);
        Icon.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, player.RoleId);
        if (TxtGenLv && player.RoleEntity?.Upgrade is { } levels)
            TxtGenLv.Text = Texts.Get("Common_Lv_1", levels.Level);
        RefreshRevival(player);
        RefreshDetails(player);
    }

    protected abstract void RefreshDetails(BattlePlayer player);

    private void ShowNames(BattlePlayer player)
    {
        PlayerName.Text = player.UserName;
        UIUtility.SetText(CorpsName, $"<{player.CorpsName}>");
        UIUtility.SetActive(CorpsName, player.CorpsName != "");
    }

    private void RefreshRevival(BattlePlayer player)
    {
        ReviveTimeNode.SetActive(player.RespawnSeconds != null);
        if (player.RespawnSeconds is { } seconds)
            ReviveTime.Text = Utility.ToCachedString(seconds);
    }
}
