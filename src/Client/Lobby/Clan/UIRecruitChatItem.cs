/*
 * Shows one recruitment post with its sender and clan, and offers to join or look up that clan.
 * Init stores the post for the two click handlers, so it must run before them.
 */
namespace Skirmish.Client;

/// <summary>A recruitment message of a clan.</summary>
public sealed class UIRecruitChatItem : Component
{
    public PlayerView Player;
    public ClanSign Sign;
    public Label TxtCorpsName, TxtCorpsLvl, TxtMsg, Time;
    public Button BtnJoin;
    public Label TxtJoin;

    /// <summary>The points of the clan's attributes.</summary>
    public Label[] AttrVals;

    private CorpsRecruitInfo? _info;

    private static CorpsManager Clan => CorpsManager.Instance;
    private static long Level => SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Level);

    public void Init(CorpsRecruitInfo info)
    {
        _info = info;
        Player.Show(info.SenderId);
        Sign.Show(info.LogoId);
        TxtCorpsName.Text = info.CorpsName ?? "";
        TxtMsg.Text = info.Msg ?? "";
        TxtCorpsLvl.Text = $"{Texts.Get("Common_Lv_1", info.Lvl)}, {Texts.Get("Corps_FromLevel", info.LvlLimit)}";
        // Missing attributes, or a post without any, show as 0.
        for (var i = 0; i < AttrVals.Length; i++)
            AttrVals[i].Text = $"{info.Attrs?.ElementAtOrDefault(i) ?? 0}";
        Time.Text = ServerClock.Instance.GetShortTimeString(info.Time);
        var hasApplied = Clan.HasApplied(info.CorpsId ?? "");
        TxtJoin.Text = Texts.Get(hasApplied ? "Corps_Asked" : "Corps_Join");
        // Worked out when the row is filled, so a later change shows after the next fill. The
        // limit itself qualifies: level 10 may join at a limit of 10.
        BtnJoin.Interactable = CorpsManager.IsOpen && !Clan.IsInCorps && !hasApplied && Level >= info.LvlLimit;
    }

    [Control] private void OnClickJoin() => Clan.ReqJoinCorps(_info!.CorpsId!);

    [Control] private void OnClickInfo() => UIHallCorpsSearch.Show(_info!.CorpsId!);
}
