namespace Skirmish.Content;

/// <summary>What the neighbours publish on the noticeboard.</summary>
[AutoCreateSingleton]
[ResourceConfig("global/TownGossip.bin")]
public sealed class TownGossip : ResMetaSingleton<TownGossip>
{
    /// <summary>Published one after the other, and then from the beginning again.</summary>
    public NeighbourPost[] Notices = [];

    /// <summary>Comments on posts of players, and on posts with a battle.</summary>
    public string[] Answers = [];
    public string[] BattleAnswers = [];
}

public sealed class NeighbourPost
{
    /// <summary>The ID of a neighbour.</summary>
    public string Who = "";
    public string Text = "";
    public NeighbourComment[] Answers = [];
}

public sealed class NeighbourComment
{
    public string Who = "";
    public string Text = "";
}
