namespace Skirmish.Battle;

/// <summary>A battle whose mode has its own settings.</summary>
public abstract class GameContext<TCfg> : GameContext
    where TCfg : GameModeConfig
{
    protected GameContext() => ModeCfg = (TCfg)ModeCfgBase;

    public TCfg ModeCfg { get; }
}
