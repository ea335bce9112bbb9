namespace Skirmish.Content;

/// <summary>What the server and the players have to agree on about a way to play.</summary>
public static class PvpModeExtension
{
    private static readonly Msg.PVPMODE[] ThreeAgainstThree = [Msg.PVPMODE.Normal, Msg.PVPMODE.ModeRank, Msg.PVPMODE.ModeMain];

    extension(Msg.PVPMODE mode)
    {
        /// <summary>Friends among themselves: everybody sits where he likes, and nothing can be won or lost.</summary>
        public bool IsCustom => mode is Msg.PVPMODE.Custom or Msg.PVPMODE.MobaCustom;

        /// <summary>There are three ways to do that, and teams for them are alike.</summary>
        public bool IsThreeAgainstThree => ThreeAgainstThree.Contains(mode);

        /// <summary>What a battle costs each player.</summary>
        public IReadOnlyList<Msg.Consume> Price => mode switch
        {
            Msg.PVPMODE.ModeEscapeKill => Tables.CommonCfgInfo.EscapeConsumes,
            Msg.PVPMODE.Pve => Tables.CommonCfgInfo.PveConsumes,
            _ => [],
        };

        /// <summary>People who can be together in a team that plays this.</summary>
        public int PlaceCount
        {
            get
            {
                var rows = Tables.CommonCfgInfo.TeamPlayerCnt;
                var row = (mode.IsThreeAgainstThree ? ThreeAgainstThree : [mode])
                    .Select(like => rows.LastOrDefault(row => row.Mode == like)).FirstOrDefault(row => row != null);
                return (int?)row?.Count ?? mode switch { Msg.PVPMODE.Moba => 5, Msg.PVPMODE.MobaCustom => 10, _ => 1 };
            }
        }
    }
}
