/*
 * Both public methods pass their text keys and request to one shared dialog, and the request runs
 * only from the dialog's callback.
 */
namespace Skirmish.Client;

/// <summary>Ends a relation to another player, after a confirmation.</summary>
public static class Relation
{
    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    public static void Unfollow(string userId) => Ask("Relation_Unfollow", "Relation_Confirm_Unfollow", userId, Self.ReqUnfollow);

    /// <summary>Removes a player from the blacklist.</summary>
    public static void Unblock(string userId) =>
        Ask("Relation_RemoveFromBL", "Relation_Confirm_RemoveFromBL", userId, Self.ReqRemoveFromBlacklist);

    private static void Ask(string title, string question, string userId, Action<string> act)
    {
        // The name is chosen by another player, so Markup.Literal keeps any markup in it from
        // being interpreted in the question.
        var name = PlayerInfoManager.Instance.GetPlayerInfo(userId).UserName;
        UIPopupDialog.Confirm(Texts.Get(title), Texts.Get(question, Markup.Literal(name)), () => act(userId));
    }
}
