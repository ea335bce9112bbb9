namespace Skirmish.Battle;

/// <content>The settings of each mode.</content>
public partial class GameConfig
{
    public DotaModeConfig DotaMode;
    public CtrlAreaModeConfig CtrlAreaMode;
    public EscortModeConfig EscortMode;
    public FootballModeConfig FootballMode;
    public FlagModeConfig FlagMode;
    public TwoWayEscortModeConfig TwoWayEscortMode;
    public RugbyModeConfig RugbyMode;
    public RobberyModeConfig RobberyMode;
    public KillBossModeConfig KillBossMode;
    public KillModeConfig KillMode;
    public HookModeConfig HookMode;
    public HitBackModeConfig HitBackMode;
    public SurvivalModeConfig SurvivalMode;
    public DefenseModeConfig DefenseMode;
    public RobHensModeConfig RobHensMode;
    public MobaModeConfig MobaMode;
    public Moba2ModeConfig Moba2Mode;

    [Stored] private GameModeConfig _defaultMode = new();

    /// <summary>The common settings for a mode without its own.</summary>
    public GameModeConfig GetModeConfig(GameMode mode) => mode switch
    {
        GameMode.Dota => DotaMode,
        GameMode.CtrlArea => CtrlAreaMode,
        GameMode.Escort => EscortMode,
        GameMode.Football => FootballMode,
        GameMode.Flag => FlagMode,
        GameMode.TwoWayEscort => TwoWayEscortMode,
        GameMode.Rugby => RugbyMode,
        GameMode.Robbery => RobberyMode,
        GameMode.KillBoss => KillBossMode,
        GameMode.Kill => KillMode,
        GameMode.Hook => HookMode,
        GameMode.HitBack => HitBackMode,
        GameMode.Survival => SurvivalMode,
        GameMode.Defense => DefenseMode,
        GameMode.RobHens => RobHensMode,
        GameMode.Moba => MobaMode,
        GameMode.Moba2 => Moba2Mode,
        _ => _defaultMode,
    };
}
