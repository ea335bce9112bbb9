namespace Skirmish.Content;

/// <summary>The game modes. The numbers are those of <see cref="Msg.MAPTYPE"/>.</summary>
public enum GameMode
{
    Null,
    Dota,
    CtrlArea,
    Escort,
    Football,
    Flag,
    TwoWayEscort,
    Rugby,
    Robbery,
    KillBoss,
    Kill,
    Hook,
    HitBack,
    Survival,
    Defense,
    RobHens,
    Moba,
    Moba2,
    Max,
}

public enum GameModeGroup { Normal, Survival, Defense, Moba, Other }

public static class GameModeExtension
{
    extension(GameMode mode)
    {
        /// <summary>The names do not match: the mode Defense is in the group Survival, and RobHens in the group Defense.</summary>
        public GameModeGroup Group => mode switch
        {
            >= GameMode.Null and <= GameMode.Survival => GameModeGroup.Normal,
            GameMode.Defense => GameModeGroup.Survival,
            GameMode.RobHens => GameModeGroup.Defense,
            GameMode.Moba or GameMode.Moba2 => GameModeGroup.Moba,
            _ => GameModeGroup.Other,
        };
    }
}
