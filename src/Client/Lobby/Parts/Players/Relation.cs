namespace Skirmish.Client;

/// <summary>What ends something between the player and somebody else. He is asked first.</summary>
public static class Relation
{
    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    public static void Unfollow(string userId) => UIPopupDialog.Confirm(
        Texts.Get("Relation_Unfollow"), Texts.Get("Relation_Confirm_Unfollow"), () => Self.ReqUnfollow(userId));

    /// <summary>He is ignored no longer.</summary>
    public static void Forgive(string userId) => UIPopupDialog.Confirm(
        Texts.Get("Relation_RemoveFromBL"), Texts.Get("Relation_Confirm_RemoveFromBL"), () => Self.ReqRemoveFromBlacklist(userId));
}
