namespace Skirmish.Client;

/// <summary>What every list of a battle's players shows of each: who it is, on which side, and whether he sleeps.</summary>
public abstract class PlayerRow : PrefabInstance
{
    private const float Faint = 0.3f;

    /// <summary>In the colour of the side.</summary>
    public Image ImgBack;

    /// <summary>Everything else. There may be fewer players than rows.</summary>
    public SceneNode ObaRoot;
    public Image Icon;
    public Label PlayerName;
    [Optional] public Label? CorpsName;

    /// <summary>In modes in which roles have levels.</summary>
    [Optional] public Label? TxtGenLv;

    // The seconds until he is back.
    public SceneNode ReviveTimeNode;
    public Label ReviveTime;

    /// <summary>The one who was shown last.</summary>
    protected BattlePlayer? Player { get; private set; }

    public void Refresh(BattlePlayer? player)
    {
        Player = player;
        ObaRoot.SetActive(player != null);
        ImgBack.Color = (player == null ? Theme.Line : SideColor(player)) with { a = Faint };
        if (player == null)
            return;

        PlayerName.Text = player.UserName;
        Icon.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, player.RoleId);
        if (CorpsName)
            CorpsName.Text = player.CorpsName == "" ? "" : $"<{player.CorpsName}>";
        if (TxtGenLv && player.RoleEntity?.Upgrade is { } levels)
            TxtGenLv.Text = Texts.Get("Common_Lv_1", levels.Level);
        RefreshRevival(player);
        RefreshDetails(player);
    }

    protected abstract void RefreshDetails(BattlePlayer player);

    private static Color SideColor(BattlePlayer player) =>
        player == GameStuff.HostPlayer ? Theme.Own : CampColors.Of(player.CampId);

    private void RefreshRevival(BattlePlayer player)
    {
        var sleeps = player.RoleEntity?.Unit?.UnitState == UnitState.DieEnd;
        ReviveTimeNode.SetActive(sleeps);
        if (!sleeps)
            return;
        var left = player.Context.GetPlayerReviveTimeMs(player.ID) - player.Context.FrameSynchr.CurrentTimeMs;
        ReviveTime.Text = Utility.ToCachedString((int)Math.Max(left / 1000, 0));
    }
}
