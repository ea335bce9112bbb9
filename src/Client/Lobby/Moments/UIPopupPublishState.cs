namespace Skirmish.Client;

/// <summary>Publishes a post, optionally with the replay of a battle.</summary>
[ResourceConfig("UI/Hall/Moments/UIPopupPublishState")]
public sealed class UIPopupPublishState : UIMenu<UIPopupPublishState>
{
    public Label TxtTitle;
    public Label TxtPrompt;
    public InputField IFTxt;

    /// <summary>The attached battle.</summary>
    public SceneNode ObjBattle;
    public Label TxtBattle;

    private uint _battleId;
    private Action? _pubClick;

    private static MomentsMgr Moments => MomentsMgr.Instance;

    private static DateTime BanEnd => ServerClock.Instance.GetSvrDateTime(Moments.SelfPubLimitTime);

    /// <summary>Opens the popup, or tells the player all reasons why they cannot publish anything now.</summary>
    public static void TryOpen()
    {
        if (Moments.CanPub)
            Pub();
        if (Moments.IsLvLimit)
            UIPopupTips.Show(Texts.Get("Mom_25", MomentsMgr.PubLimitLv));
        if (Moments.IsPubCntLimit)
            UIPopupTips.ShowLocalized("Mom_47");
        if (Moments.IsPubLimit)
            UIPopupDialog.Open1(null, Texts.Get("Mom_Limit", $"{BanEnd:yyyy.MM.dd HH:mm}"));
    }

    /// <param name="pubClicked">Called after the post was published.</param>
    public static void Pub(Msg.CSNtfPvpStatus? battle = null, Action? pubClicked = null)
    {
        var popup = ShowPopup();
        popup._battleId = battle?.PvpId ?? 0;
        popup._pubClick = pubClicked;
        if (battle != null)
            popup.Fill(battle);
    }

    protected override void Initialize()
    {
        IFTxt.RemoveForbiddenWords();
        Fill(battle: null);
    }

    protected override void Uninitialize()
    {
        if (_battleId == 0)
            Moments.SetDraft(IFTxt.Text);
    }

    private static string GetRandomText()
    {
        _ = int.TryParse(Texts.Get("Mom_BMsg_Cnt"), out var count);
        return count > 0 ? Texts.Get($"Mom_BMsg_{Random.Shared.Next(count)}") : "";
    }

    private static string Describe(Msg.CSNtfPvpStatus battle)
    {
        var game = ResMetaManager<MapConfig>.Instance.GetRes(battle.MapId)?.Mode ?? default;
        string[] names = [Texts.Get($"PMode_{(int)battle.Mode}"), PostParts.DescribeGame(battle.Mode, game)];
        return string.Join(", ", names.Where(name => name != ""));
    }

    private void Fill(Msg.CSNtfPvpStatus? battle)
    {
        TxtTitle.Text = Texts.Get(battle == null ? "Mom_14" : "Mom_17");
        TxtPrompt.Text = Texts.Get("Mom_16", MomentsMgr.PubTextLimitLength);
        IFTxt.Limit = (int)MomentsMgr.PubTextLimitLength;
        IFTxt.Text = battle == null ? Moments.GetDraft() : GetRandomText();
        ObjBattle.SetActive(battle != null);
        if (battle != null)
            TxtBattle.Text = Describe(battle);
        Focus.Set(IFTxt.SceneNode);
    }

    [Control]
    private void OnClickPub()
    {
        var text = Util.ForOthers(IFTxt.Text);
        if (text == "" && _battleId == 0)
        {
            UIPopupTips.ShowLocalized("Mom_19");
            return;
        }
        Moments.ReqPub(text, _battleId, OnPublished);
    }

    private void OnPublished(bool isPublished)
    {
        // If the server rejects the text, it stays, so that the player can change it.
        if (!isPublished)
            return;

        // The draft is deleted even if the popup was closed before the reply arrived.
        if (_battleId == 0)
            Moments.SetDraft("");
        if (!this)
            return;
        IFTxt.Text = "";
        _pubClick?.Invoke();
        Close();
    }
}
