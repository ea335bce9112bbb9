namespace Skirmish.Content;

/// <summary>Properties of a mode on which server and clients must agree.</summary>
public static class PvpModeExtension
{
    private static readonly Msg.PVPMODE[] ThreeAgainstThree = [Msg.PVPMODE.Normal, Msg.PVPMODE.ModeRank, Msg.PVPMODE.ModeMain];

    extension(Msg.PVPMODE mode)
    {
        /// <summary>A battle between friends: players choose their seats, and nothing can be won or lost.</summary>
        public bool IsCustom => mode is Msg.PVPMODE.Custom or Msg.PVPMODE.MobaCustom;

        /// <summary>The normal, ranked and main modes: two teams of three players.</summary>
        public bool IsThreeAgainstThree => ThreeAgainstThree.Contains(mode);

        /// <summary>What each player pays for a battle.</summary>
        public IReadOnlyList<Msg.Consume> Price => mode switch
        {
            Msg.PVPMODE.ModeEscapeKill => Tables.CommonCfgInfo.EscapeConsumes,
            Msg.PVPMODE.Pve => Tables.CommonCfgInfo.PveConsumes,
            _ => [],
        };

        /// <summary>Maximum number of players in a team for this mode.</summary>
        public int PlaceCount
        {
            get
            {
                var rows = Tables.CommonCfgInfo.TeamPlayerCnt;
                var row = (mode.IsThreeAgainstThree ? ThreeAgainstThree : [mode])
                    .Select(sameSizeMode => rows.LastOrDefault(row => row.Mode == sameSizeMode)).FirstOrDefault(row => row != null);
                return (int?)row?.Count ?? mode switch { Msg.PVPMODE.Moba => 5, Msg.PVPMODE.MobaCustom => 10, _ => 1 };
            }
        }
    }
}
