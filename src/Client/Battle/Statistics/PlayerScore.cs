namespace Skirmish.Client;

public static class PlayerScore
{
    extension(BattlePlayer player)
    {
        /// <summary>The score in whole points. During a battle, scores are stored as fixed-point numbers.</summary>
        public long ShownScore => player.Context.Finished ? player.Score : player.Score / FixedMath.One;
    }
}
