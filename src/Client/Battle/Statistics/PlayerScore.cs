namespace Skirmish.Client;

public static class PlayerScore
{
    extension(BattlePlayer player)
    {
        /// <summary>In whole points. The battle counts more finely until its end.</summary>
        public long ShownScore => player.Context.Finished ? player.Score : player.Score / FixedMath.One;
    }
}
