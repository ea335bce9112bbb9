using static Msg.CONDTYPE;

namespace Skirmish.Content;

/// <summary>Properties that the conditions of tasks share.</summary>
public static class CondExtension
{
    extension(Msg.Cond cond)
    {
        /// <summary>
        /// The game modes in which progress counts, one decimal digit for each; 0 for all. Null if the condition does not depend on
        /// the mode.
        /// </summary>
        public int? Modes => IndexOfModes(cond.Type) is > 0 and var index ? cond.Para.ElementAtOrDefault(index) : null;
    }

    private static int IndexOfModes(Msg.CONDTYPE type) => type switch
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
