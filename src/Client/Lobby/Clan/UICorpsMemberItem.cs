namespace Skirmish.Client;

/// <summary>A clan member. Pressing the row opens a menu of actions.</summary>
public sealed class UICorpsMemberItem : Component
{
    public PlayerView Player;

    /// <summary>Highlights the player's own row. Fills the whole row.</summary>
    public SceneNode Own;

    // Templates may omit these.
    [Optional] public Label? TxtJob;
    [Optional] public Label? TxtWeekContribution;
    [Optional] public Label? TxtSumContribution;
    [Optional] public Label? TxtWeekWinCnt;

    private CorpsMemberInfo? _mem;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;
    private static CorpsManager Clan => CorpsManager.Instance;

    public void Init(CorpsMemberInfo mem)
    {
        _mem = mem;
        Player.Show(mem.PlayerInfo);
        Own.SetActive(mem.Id == Self.UserId);
        UIUtility.SetText(TxtJob, mem.JobName);
        UIUtility.SetText(TxtWeekContribution, $"{mem.WeekContribution}");
        UIUtility.SetText(TxtSumContribution, $"{mem.SumContribution}");
        UIUtility.SetText(TxtWeekWinCnt, $"{mem.WeekWinCnt}");
    }

    // The actions keep the current member, because the row may be reused for another one while the menu is open.
    [Control]
    private void OnClickItem()
    {
        if (_mem is not { } member)
            return;
        // Open the menu in the middle of the row, so that it does not cover the name.
        var menu = UIPopupButtonMenu.Show(Own.Position);
        foreach (var (key, act) in ActionsFor(member))
            menu.AddButton(Texts.Get(key), act);
    }

    private static IEnumerable<(string Key, Action Act)> ActionsFor(CorpsMemberInfo member)
    {
        yield return ("Corps_SeePlayerInfo", () => UIHallPlayerInfo.Show(member.PlayerInfo));
        if (member.Id == Self.UserId)
            yield break;

        yield return ("Corps_PrivateTalk", () => UIChat.TalkTo(member.Id));
        if (Clan.SelfJob == Msg.CORPSMEMBERTYPE.Captain)
        {
            yield return ("Corps_SetCaptain", () => Confirm(
                "Corps_ConfirmSetCaptain", member, () => Clan.ReqChangeJob(member.Id, Msg.CORPSMEMBERTYPE.Captain)));
            yield return member.Job == Msg.CORPSMEMBERTYPE.Null
                ? ("Corps_SetViceCaptain", () => Clan.ReqChangeJob(member.Id, Msg.CORPSMEMBERTYPE.ViceCaptain))
                : ("Corps_CancelViceCaptain", () => Clan.ReqChangeJob(member.Id, Msg.CORPSMEMBERTYPE.Null));
        }
        if (Clan.CheckPermission(Msg.CORPSPRIVILEGETYPE.Member) && member.Job < Clan.SelfJob)
            yield return ("Corps_KickOffPlayer", () => Confirm(
                "Corps_ConfirmKickOffPlayer", member, () => Clan.ReqKickOffPlayer(member.Id)));
        if (member.Job == Msg.CORPSMEMBERTYPE.Captain && CanReplaceCaptain)
            yield return ("Corps_Msg_Replace", ReplaceCaptain);
    }

    private static void Confirm(string question, CorpsMemberInfo member, Action act) =>
        UIPopupDialog.Confirm(null, Texts.Get(question, Markup.Literal(member.PlayerInfo.UserName)), act);

    private static bool CanReplaceCaptain => Clan.SelfCorpsInfo?.ReplaceState switch
    {
        Msg.CORPSCAPTAINREPLACE_TYPE.All => true,
        Msg.CORPSCAPTAINREPLACE_TYPE.Vice => Clan.SelfJob == Msg.CORPSMEMBERTYPE.ViceCaptain,
        _ => false,
    };

    private static void ReplaceCaptain()
    {
        var price = Tables.CommonCfgInfo.CorpsCaptainReplacedConsumes;
        UIPopupDialog.Confirm(null, Texts.Get("Corps_Msg_IsReplace", Util.GetCurFee(price, Msg.ITEMTYPE.Diamond)), () =>
        {
            if (Payment.IsCovered(price))
                Clan.ReqReplaceCorpCaptain(Self.UserId);
        });
    }
}
