namespace Skirmish.Battle;

public enum EntityType
{
    Default,
    Player,
    GamePlay,
    Map,
}
