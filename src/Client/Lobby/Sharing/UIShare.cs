using QRCoder;

namespace Skirmish.Client;

/// <summary>A card about the player, their clan or their last battle, which can be shared as a picture.</summary>
[ResourceConfig("UI/Hall/Share/UIShare")]
public sealed class UIShare : UIMenu<UIShare>
{
    /// <summary>The part that is captured.</summary>
    public SceneNode Card;

    /// <summary>The buttons, which are hidden in the picture.</summary>
    public SceneNode Tools;
    public Image Ribbon;
    public Label TxtHead;
    public PreviewSlot ObjRole;
    public Label TxtName;
    public Label TxtTitleName;
    public RowList Figures;
    public Label TxtInvite;

    /// <summary>A QR code with the address of the game's web page. Hidden if there is none.</summary>
    public SceneNode QrNode;
    public Image RIQRCode;

    /// <summary>Shown instead of the QR code on the card of a clan.</summary>
    public ClanSign Sign;

    /// <summary>Shown if there is an award for sharing.</summary>
    public SceneNode ObjShareGold;

    /// <summary>Publishes the battle with its replay on the noticeboard.</summary>
    public SceneNode ObjPub;

    private Msg.SHAREDETAILTYPE _detailType;
    private Msg.CSNtfPvpStatus? _battle;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    public static void ShowGeneral()
    {
        var player = Self.PlayerInfo;
        ShowPopup().Fill(
            Msg.SHAREDETAILTYPE.Common, Texts.Get("RIC_ShareT_0"), player.FavouriteRole, DanDataMgr.Instance.GetDanName(player.DanLv),
            ("Rank_Lv", $"{player.Level}"), ("Season_Rounds", $"{player.RoundCount}"), ("Season_Mvp", $"{player.MvpCnt}"));
    }

    /// <summary>Shares the player's clan. Its id is on the card, so that others can find it.</summary>
    public static void ShowClan(CorpsInfo clan)
    {
        ShowPopup().Fill(
            Msg.SHAREDETAILTYPE.Common, Texts.Get("Share_Clan"), Self.PlayerInfo.FavouriteRole, $"ID:{clan.Id}",
            ("Corps_Col_1", $"{clan.Lvl}"), ("Corps_Tab_1", $"{clan.MemberCnt}/{clan.MaxMemberCnt}"),
            ("Corps_Entry", $"{clan.JoinLvlLimit}"));
        Instance.TxtName.Text = clan.Name;
        Instance.QrNode.SetActive(false);
        Instance.Sign.Show(clan);
    }

    public static void ShowBattle(BattleEvalData battle)
    {
        var stat = battle.SelfPlayer;
        ShowPopup().Fill(
            battle.Result.Mode == Msg.PVPMODE.ModeEscapeKill ? Msg.SHAREDETAILTYPE.Escape : Msg.SHAREDETAILTYPE.Eval,
            BattleScore.OutcomeOf(battle), stat.LastRoleId, BattleTitles.Describe(stat), StatsOf(stat));
        OutcomeRibbon.Paint(Instance.Ribbon, battle);
        Instance._battle = battle.Result;
        Instance.ObjPub.SetActive(MomentsMgr.Instance.CanPub);
    }

    /// <summary>Shares the winner of a battle royale.</summary>
    public static void ShowBattleRoyale(Msg.CSDTPvpPlayerStat winner)
    {
        ShowPopup().Fill(
            Msg.SHAREDETAILTYPE.Escape, Texts.Get("Finish_First"), winner.LastRoleId, BattleTitles.Describe(winner), StatsOf(winner));
        Instance.TxtName.Text = winner.UsrName;
    }

    protected override void Initialize()
    {
        this.Watch(() => ObjShareGold.SetActive(ShareMgr.Instance.CanGetShareAward), ShareMgr.Instance.ShareDataChgDlg);
        var channel = GlobalConfig.Instance.GetDownloadChannelConfig();
        QrNode.SetActive(channel is { ShareQrCode: true, ShareUrl.Length: > 0 });
        if (QrNode.ActiveSelf)
            RIQRCode.Sprite = CodeOf(channel.ShareUrl);
    }

    private static (string Name, string Value)[] StatsOf(Msg.CSDTPvpPlayerStat stat) =>
        [("Stat_Kills", $"{stat.KillNum}"), ("Stat_Assists", $"{stat.AssistKillNum}"), ("Stat_Deaths", $"{stat.DeathNum}")];

    private static Sprite? CodeOf(string address)
    {
        using var code = QRCodeGenerator.GenerateQrCode(address, QRCodeGenerator.ECCLevel.M);
        return Texture.Decode(new PngByteQRCode(code).GetGraphic(pixelsPerModule: 8, drawQuietZones: false), address) is { } picture
            ? new Sprite(picture)
            : null;
    }

    private void Fill(Msg.SHAREDETAILTYPE detailType, string head, uint role, string title, params (string Name, string Value)[] figures)
    {
        _detailType = detailType;
        ObjPub.SetActive(false);
        TxtHead.Text = head;
        ObjRole.Show(role);
        TxtName.Text = Self.UserName;
        TxtTitleName.Text = title;
        Figures.Fill(figures, (UIKeyValue row, (string Name, string Value) figure) =>
            (row.Key.Text, row.Value.Text) = (Texts.Get(figure.Name), figure.Value));
        TxtInvite.Text = Texts.Get("RIC_Share_0", ShareMgr.Instance.InviteCode);
    }

    [Control]
    private void OnClickPub() => UIPopupPublishState.Pub(_battle, () => ObjPub.SetActive(false));

    [Control]
    private void OnClickShare()
    {
        StopRoutines();
        StartRoutine(PictureShare.Share(Card, _detailType, Tools));
    }
}
