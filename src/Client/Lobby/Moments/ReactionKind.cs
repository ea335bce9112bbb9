namespace Skirmish.Client;

/// <summary>A kind of reactions to the player's notices, with a tab and texts of its own.</summary>
/// <param name="Empty">The key of what is said while there is none.</param>
public sealed record ReactionKind(Msg.CIRCLENOTICE_TYPE Type, string Empty)
{
    /// <summary>In the order of their tabs.</summary>
    public static readonly ReactionKind[] All =
    [
        new(Msg.CIRCLENOTICE_TYPE.Message, "Mom_32"),
        new(Msg.CIRCLENOTICE_TYPE.LikeState, "Mom_33"),
        new(Msg.CIRCLENOTICE_TYPE.Follow, "Mom_34"),
    ];

    /// <summary>What he did.</summary>
    public static string Describe(MomentsNotice notice) => Texts.Get(notice.Type switch
    {
        Msg.CIRCLENOTICE_TYPE.Message => notice.IsAboutState ? "Mom_35" : "Mom_36",
        Msg.CIRCLENOTICE_TYPE.LikeState => "Mom_37",
        _ => "Mom_38",
    });

    /// <summary>What he said, or about which notice it is.</summary>
    public static string Quote(MomentsNotice notice)
    {
        if (notice.Type != Msg.CIRCLENOTICE_TYPE.LikeState)
            return notice.Content;
        var moments = MomentsMgr.Instance;
        return moments.CheckStateDeleted(notice.StateNum) ? Texts.Get("Mom_42")
            : moments.GetMomentsState(notice.StateNum) is not { } state ? ""
            : state.TextContent != "" ? state.TextContent
            : Texts.Get("Mom_41", ServerClock.Instance.GetShortTimeString(state.Pubdate));
    }
}
