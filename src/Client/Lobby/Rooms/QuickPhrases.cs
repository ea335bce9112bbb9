namespace Skirmish.Client;

/// <summary>The list of predefined messages for the team chat. It closes after one was sent.</summary>
public sealed class QuickPhrases : Component
{
    private const int MaxPhrases = 50;

    public RowList Phrases;

    protected override void OnCreate() =>
        Phrases.Fill(Read(), (QuickPhrase row, string phrase) => row.Show(phrase, Say));

    private static IEnumerable<string> Read() =>
        Enumerable.Range(0, MaxPhrases).Select(i => Texts.Get($"QuickChat_{i}")).Where(phrase => phrase != "");

    private void Say(string phrase)
    {
        SelfPlayerInfo.Instance.TeamInfo.ReqTeamMsg(Util.ForOthers(phrase));
        SceneNode.GetAbove<FoldOut>()!.Fold();
    }
}
