using System.Security.Cryptography;

namespace Skirmish.Backend;

/// <summary>Invitation codes. When a player enters the code of a friend, both get an award.</summary>
public static class Codes
{
    // Without characters that look alike.
    private const string Letters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
    private const int Length = 6;

    [RequestHandler(Msg.CSMsgID.ReqGetCodeAward)]
    public static Msg.CSRspGetCodeAward Enter(Player player, Msg.CSReqGetCodeAward request)
    {
        var (server, common, code) = (player.Server, Tables.CommonCfgInfo, request.Code.Trim().ToUpperInvariant());
        var id = server.Store.ReadAll<Account>().Find(account => account.Record.Login.Base.InviteCode == code && code != "").Id
            ?? throw new RequestRejectedException(Msg.RESULT.InviteNotExist);
        var inviter = server.Store.Get<Account>(id);
        var own = server.Store.Get<Invitations>(player.Id);
        if (inviter.Login.Id == player.Id)
            throw new RequestRejectedException(Msg.RESULT.InviteGetSelf);
        if (own.EnteredCode != "")
            throw new RequestRejectedException(Msg.RESULT.InviteAlreadyGet);
        if (common.InviteAwardUpperLvl != 0 && player.Login.Base.Lvl > common.InviteAwardUpperLvl)
            throw new RequestRejectedException(Msg.RESULT.InviteLvlLimit);

        own.EnteredCode = code;
        Reward(server, inviter);
        return new() { Code = code, Awards = { player.Give(common.InviteAwards) } };
    }

    /// <summary>Creates a code for the player, unless they already have one.</summary>
    internal static void Give(GameServer server, Account account)
    {
        while (account.Login.Base.InviteCode == "")
        {
            var code = RandomNumberGenerator.GetString(Letters, Length);
            if (server.Store.ReadAll<Account>().TrueForAll(other => other.Record.Login.Base?.InviteCode != code))
                account.Login.Base.InviteCode = code;
        }
    }

    /// <summary>Sends the number of friends who have used the player's code.</summary>
    internal static void Notify(GameServer server, string id)
    {
        var own = server.Store.Get<Invitations>(id);
        var week = own.Week == server.Calendar.WeekIndex ? own.WeekRewardedFriends : 0;
        var info = new Msg.CSDTInviteInfo { AwardCount = own.RewardedFriends, WeekAwardCount = week };
        server.Find(id)?.Push(new Msg.CSNtfInviteInfo { InviteInfo = info });
    }

    // Sent by mail, because the player may be offline.
    private static void Reward(GameServer server, Account inviter)
    {
        var (book, week) = (server.Store.Get<Invitations>(inviter.Login.Id), server.Calendar.WeekIndex);
        if (book.Week != week)
            (book.Week, book.WeekRewardedFriends) = (week, 0);
        if (book.WeekRewardedFriends >= Tables.CommonCfgInfo.InviteCountWeekLimit)
            return;
        book.RewardedFriends++;
        book.WeekRewardedFriends++;
        Mail.Send(server, inviter, "A friend came with your code", "We gave them a key and a cup of tea. This is for you.",
            Tables.CommonCfgInfo.InviteAwards);
        Notify(server, inviter.Login.Id);
    }
}
