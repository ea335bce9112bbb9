namespace Skirmish.Battle;

public class GameActionParam
{
    public GameContext Context = null!;
}
