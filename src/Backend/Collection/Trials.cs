namespace Skirmish.Backend;

/// <summary>Fighters and outfits that a player has on trial for some days.</summary>
public static class Trials
{
    /// <summary>Cards of the same kind extend the trial. Players who already own the item get the card's awards instead.</summary>
    [RequestHandler(Msg.CSMsgID.ReqUseExperienceCard)]
    public static Msg.CSRspUseExperienceCard Begin(Player player, Msg.CSReqUseExperienceCard request)
    {
        if (Tables.GetExperienceCard(request.Id) is not { } card)
            throw new RequestRejectedException(Msg.RESULT.Fail);

        player.Pay(new Msg.Consume { Type = card.Type, Para = { (int)card.Id, 1 } });
        End(player.Login, player.Server.Now);
        var end = card.Type == Msg.ITEMTYPE.RoleExperienceCard ? LendRole(player, card) : LendSkin(player, card);
        return new() { Id = card.Id, EndTime = end, Awards = { end == 0 ? player.Give(card.Awards) : [] } };
    }

    /// <summary>Removes everything whose trial is over. Fighters keep their experience, in case the player gets them again.</summary>
    internal static void End(Msg.CSRspLogin login, long now)
    {
        foreach (var role in login.Role.Roles.Where(role => IsOver(role.ExperienceEndTime)).ToList())
        {
            role.ExperienceEndTime = 0;
            login.Role.Roles.Remove(role);
            login.Role.NotRoles.Add(role);
        }
        foreach (var skin in login.SkinList?.Items.Where(skin => IsOver(skin.ExperienceEndTime)).ToList() ?? [])
        {
            login.SkinList!.Items.Remove(skin);
            foreach (var role in login.Role.Roles.Concat(login.Role.NotRoles).Where(role => role.SkinId == skin.Id))
                role.SkinId = SkinIds.DefaultOf(role.Id);
        }

        bool IsOver(long end) => end != 0 && end <= now;
    }

    private static long LendRole(Player player, Msg.ExperienceCardData card)
    {
        var collection = player.Login.Role;
        if (collection.Roles.FirstOrDefault(role => role.Id == card.TargetId) is not { } role)
        {
            role = collection.NotRoles.FirstOrDefault(role => role.Id == card.TargetId)
                ?? new() { Id = card.TargetId, SkinId = SkinIds.DefaultOf(card.TargetId), Lvl = 1, CrystalPage = 1 };
            collection.NotRoles.Remove(role);
            role.ExperienceEndTime = player.Server.Now;
            collection.Roles.Add(role);
        }
        return role.ExperienceEndTime == 0 ? 0 : role.ExperienceEndTime += card.Days * Calendar.SecondsPerDay;
    }

    private static long LendSkin(Player player, Msg.ExperienceCardData card)
    {
        if (player.Login.Role.Roles.All(role => role.Id != SkinIds.RoleOf(card.TargetId)))
            throw new RequestRejectedException(Msg.RESULT.Fail);
        var skins = player.Login.SkinList.Items;
        if (skins.FirstOrDefault(skin => skin.Id == card.TargetId) is not { } skin)
            skins.Add(skin = new() { Id = card.TargetId, ExperienceEndTime = player.Server.Now });
        return skin.ExperienceEndTime == 0 ? 0 : skin.ExperienceEndTime += card.Days * Calendar.SecondsPerDay;
    }
}
