using static Msg.CONDTYPE;

namespace Skirmish.Content;

/// <summary>What conditions of tasks have in common.</summary>
public static class CondExtension
{
    extension(Msg.Cond cond)
    {
        /// <summary>The ways to play in which it counts, a decimal digit for each; 0 for all. Null for what is not done in battles of some.</summary>
        public int? Modes => PlaceOfModes(cond.Type) is > 0 and var place ? cond.Para.ElementAtOrDefault(place) : null;
    }

    private static int PlaceOfModes(Msg.CONDTYPE type) => type switch
    {
        ModeCumulativeKill or CumulativeAssist or CumulativeOutputDamage or CumulativeCureOthers or Killalone
            or CumulativeReceiveDamage or ChallengeModePvp or WinModePvp or FirstKill or DestroyTower or KillInEnemyBase
            or FriendTeamGame or CumulativeToTowerDamage or CumulativeToMinionDamage => 1,
        ModeKill or Assist or RoleChallengeModePvp or RoleWinModePvp or SkinChallengeModePvp or SkinWinModePvp or ReceiveDamage
            or BuffKill or KillMonster or GetBuff or OutputDamage or KillZeroDeath or ModeMvp or CumulativeKillZeroDeath => 2,
        StreakKill => 3,
        _ => 0,
    };
}
