namespace Skirmish.Battle;

/// <summary>Base class for modes with their own settings.</summary>
public abstract class GameContext<TCfg> : GameContext
    where TCfg : GameModeConfig
{
    protected GameContext() => ModeCfg = (TCfg)ModeCfgBase;

    public TCfg ModeCfg { get; }
}
