namespace Skirmish.Content;

/// <summary>What the neighbours write on the noticeboard.</summary>
[AutoCreateSingleton]
[ResourceConfig("global/TownGossip.bin")]
public sealed class TownGossip : ResMetaSingleton<TownGossip>
{
    /// <summary>One after the other, and then from the beginning.</summary>
    public GossipNotice[] Notices = [];

    /// <summary>What they say about notices of players, and about their battles.</summary>
    public string[] Answers = [];
    public string[] BattleAnswers = [];
}

public sealed class GossipNotice
{
    /// <summary>A neighbour's id.</summary>
    public string Who = "";
    public string Text = "";
    public GossipAnswer[] Answers = [];
}

public sealed class GossipAnswer
{
    public string Who = "";
    public string Text = "";
}
