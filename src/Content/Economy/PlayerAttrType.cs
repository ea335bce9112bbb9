namespace Skirmish.Content;

/// <summary>The level and currencies of a player, and other attributes that are only numbers.</summary>
public enum PlayerAttrType
{
    Level, Exp, Money, Diamond, RoleChip, SkinChip, Contribution, ChallengeTicket, Wraitstone, LotteryTicket, Atma,
}
