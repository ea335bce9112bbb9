namespace Skirmish.Client;

/// <summary>A kind of reaction to the player's posts. Each has its own tab.</summary>
/// <param name="Empty">Text key for an empty list.</param>
public sealed record ReactionKind(Msg.CIRCLENOTICE_TYPE Type, string Empty)
{
    /// <summary>In tab order.</summary>
    public static readonly ReactionKind[] All =
    [
        new(Msg.CIRCLENOTICE_TYPE.Message, "Mom_32"),
        new(Msg.CIRCLENOTICE_TYPE.LikeState, "Mom_33"),
        new(Msg.CIRCLENOTICE_TYPE.Follow, "Mom_34"),
    ];

    /// <summary>Describes the reaction.</summary>
    public static string Describe(MomentsNotice notice) => Texts.Get(notice.Type switch
    {
        Msg.CIRCLENOTICE_TYPE.Message => notice.ReplyState ? "Mom_35" : "Mom_36",
        Msg.CIRCLENOTICE_TYPE.LikeState => "Mom_37",
        _ => "Mom_38",
    });

    /// <summary>The text of a comment, or the beginning of the post that was liked.</summary>
    public static string Quote(MomentsNotice notice)
    {
        if (notice.Type != Msg.CIRCLENOTICE_TYPE.LikeState)
            return notice.ReplyContent;
        var moments = MomentsMgr.Instance;
        return moments.CheckStateDeleted(notice.StateNum) ? Texts.Get("Mom_42")
            : moments.GetMomentsState(notice.StateNum) is not { } state ? ""
            : state.TextContent != "" ? state.TextContent
            : Texts.Get("Mom_41", ServerClock.Instance.GetShortTimeString(state.Pubdate));
    }
}
