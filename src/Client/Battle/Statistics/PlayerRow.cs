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
        ImgBack.Color = (player == null ? Theme.Line : CampColors.Of(player)) with { a = Faint };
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

    private void RefreshRevival(BattlePlayer player)
    {
        ReviveTimeNode.SetActive(player.SecondsInBed != null);
        if (player.SecondsInBed is { } wait)
            ReviveTime.Text = Utility.ToCachedString(wait);
    }
}
