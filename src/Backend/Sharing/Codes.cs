using System.Security.Cryptography;

namespace Skirmish.Backend;

/// <summary>Invitation codes. When a player enters the code of a friend, both get an award.</summary>
public static class Codes
{
    // Without characters that look alike.
    private const string CodeCharacters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
    private const int CodeLength = 6;

    [RequestHandler(Msg.CSMsgID.ReqGetCodeAward)]
    public static Msg.CSRspGetCodeAward Enter(Player player, Msg.CSReqGetCodeAward request)
    {
        var (server, common, code) = (player.Server, Tables.CommonCfgInfo, request.Code.Trim().ToUpperInvariant());
        var id = server.Store.ReadAll<Account>().Find(account => account.Record.Login.Base.InviteCode == code && code != "").Id
            ?? throw new RequestRejectedException(Msg.RESULT.InviteNotExist);
        var inviter = server.Store.Get<Account>(id);
        var invitations = server.Store.Get<Invitations>(player.Id);
        if (inviter.Login.Id == player.Id)
            throw new RequestRejectedException(Msg.RESULT.InviteGetSelf);
        if (invitations.EnteredCode != "")
            throw new RequestRejectedException(Msg.RESULT.InviteAlreadyGet);
        if (common.InviteAwardUpperLvl != 0 && player.Login.Base.Lvl > common.InviteAwardUpperLvl)
            throw new RequestRejectedException(Msg.RESULT.InviteLvlLimit);

        invitations.EnteredCode = code;
        Reward(server, inviter);
        return new() { Code = code, Awards = { player.Give(common.InviteAwards) } };
    }

    /// <summary>Creates a code for the player, unless they already have one.</summary>
    internal static void EnsureCode(GameServer server, Account account)
    {
        while (account.Login.Base.InviteCode == "")
        {
            var code = RandomNumberGenerator.GetString(CodeCharacters, CodeLength);
            if (server.Store.ReadAll<Account>().TrueForAll(other => other.Record.Login.Base?.InviteCode != code))
                account.Login.Base.InviteCode = code;
        }
    }

    /// <summary>Sends the number of invited friends for whom the player was rewarded.</summary>
    internal static void Notify(GameServer server, string id)
    {
        var invitations = server.Store.Get<Invitations>(id);
        var weekCount = invitations.Week == server.Calendar.WeekIndex ? invitations.WeekRewardedFriends : 0;
        var info = new Msg.CSDTInviteInfo { AwardCount = invitations.RewardedFriends, WeekAwardCount = weekCount };
        server.Find(id)?.Push(new Msg.CSNtfInviteInfo { InviteInfo = info });
    }

    // Sent by mail, because the player may be offline.
    private static void Reward(GameServer server, Account inviter)
    {
        var (invitations, week) = (server.Store.Get<Invitations>(inviter.Login.Id), server.Calendar.WeekIndex);
        if (invitations.Week != week)
            (invitations.Week, invitations.WeekRewardedFriends) = (week, 0);
        if (invitations.WeekRewardedFriends >= Tables.CommonCfgInfo.InviteCountWeekLimit)
            return;
        invitations.RewardedFriends++;
        invitations.WeekRewardedFriends++;
        Mail.Send(server, inviter, "A friend came with your code", "We gave them a key and a cup of tea. This is for you.",
            Tables.CommonCfgInfo.InviteAwards);
        Notify(server, inviter.Login.Id);
    }
}
