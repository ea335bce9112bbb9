namespace Skirmish.Content;

/// <content>Experience and medals, which raise levels.</content>
public static partial class Purse
{
    /// <summary>Adds experience. This may raise the player's level, and unlock slots for charms.</summary>
    public static void AddExperience(Msg.CSRspLogin owner, uint experience)
    {
        owner.MergeFrom(EmptyRecord);
        var (player, pages) = (owner.Base, owner.CrystalPages);
        player.Exp += experience;
        while (Tables.GetPlayerLevel(player.Lvl + 1) is { Exp: var required } && player.Exp >= required)
        {
            player.Exp -= required;
            player.Lvl++;
        }
        pages.CrystalSlotsCount = Math.Max(pages.CrystalSlotsCount, Tables.GetOpenRuneSlots(player.Lvl));
    }

    private static void AddMedals(Msg.CSRspLogin owner, uint medals)
    {
        var passport = owner.BattleStage;
        var maxLevel = Tables.GetMaxPassportLevel(owner.Stat.CurSeason);
        (passport.Lvl, passport.Medal, var surplus) = PassportRules.LevelUp(passport.Lvl, passport.Medal + medals, maxLevel);
        passport.TradeMedal += surplus;
    }
}
