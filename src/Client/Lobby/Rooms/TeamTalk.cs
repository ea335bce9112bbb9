namespace Skirmish.Client;

/// <summary>The last thing that somebody in the team said, and what the player can say with one press.</summary>
public sealed class TeamTalk : Component
{
    private const int MostPhrases = 50;

    public PlayerView Speaker;
    public Label LatestMsg;

    /// <summary>The phrases, while they are open.</summary>
    public SceneNode ObjQuick;
    public RowList Phrases;

    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;

    protected override void OnCreate()
    {
        this.Watch(RefreshLatestMsg, Team.ChatMsgCallback);
        Phrases.Fill(ReadPhrases(), (QuickPhrase row, string phrase) => row.Show(phrase, Say));
        ObjQuick.SetActive(false);
    }

    private static IEnumerable<string> ReadPhrases() =>
        Enumerable.Range(0, MostPhrases).Select(i => Texts.Get($"QuickChat_{i}")).TakeWhile(phrase => phrase != "");

    private void Say(string phrase)
    {
        Team.ReqTeamMsg(phrase);
        ObjQuick.SetActive(false);
    }

    private void RefreshLatestMsg()
    {
        var last = Team.ChatMsgList.LastOrDefault();
        Speaker.SceneNode.SetActive(last != default);
        if (last != default)
            Speaker.Show(last.UserId);
        LatestMsg.Text = last == default ? Texts.Get("ClickChat") : last.Msg;
    }

    [Control]
    private void OnClickShowQuick() => ObjQuick.SetActive(!ObjQuick.ActiveSelf);

    [Control]
    private void OnClickChat() => UIHallTeamChat.ShowPopup();
}
