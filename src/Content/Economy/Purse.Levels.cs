namespace Skirmish.Content;

/// <content>Experience and medals, which raise levels.</content>
public static partial class Purse
{
    /// <summary>Adds experience. This may raise the player's level, and unlock slots for charms.</summary>
    public static void AddExperience(Msg.CSRspLogin owner, uint experience)
    {
        owner.MergeFrom(EmptyRecord);
        var (self, pages) = (owner.Base, owner.CrystalPages);
        self.Exp += experience;
        while (Tables.GetPlayerLevel(self.Lvl + 1) is { Exp: var need } && self.Exp >= need)
        {
            self.Exp -= need;
            self.Lvl++;
        }
        pages.CrystalSlotsCount = Math.Max(pages.CrystalSlotsCount, Tables.GetOpenRuneSlots(self.Lvl));
    }

    private static void AddMedals(Msg.CSRspLogin owner, uint medals)
    {
        var passport = owner.BattleStage;
        (passport.Lvl, passport.Medal, var surplus) = PassportRules.LevelUp(passport.Lvl, passport.Medal + medals);
        passport.TradeMedal += surplus;
    }
}
