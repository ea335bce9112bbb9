namespace Skirmish.Battle;

/// <content>Settings of each mode. Modes that are missing in the file use the default values.</content>
public partial class GameConfig
{
    public DotaModeConfig DotaMode = new();
    public CtrlAreaModeConfig CtrlAreaMode = new();
    public EscortModeConfig EscortMode = new();
    public FootballModeConfig FootballMode = new();
    public FlagModeConfig FlagMode = new();
    public TwoWayEscortModeConfig TwoWayEscortMode = new();
    public RugbyModeConfig RugbyMode = new();
    public RobberyModeConfig RobberyMode = new();
    public KillBossModeConfig KillBossMode = new();
    public KillModeConfig KillMode = new();
    public HookModeConfig HookMode = new();
    public HitBackModeConfig HitBackMode = new();
    public SurvivalModeConfig SurvivalMode = new();
    public DefenseModeConfig DefenseMode = new();
    public RobHensModeConfig RobHensMode = new();
    public MobaModeConfig MobaMode = new();
    public Moba2ModeConfig Moba2Mode = new();

    [Stored] private GameModeConfig _defaultMode = new();

    /// <summary>Returns the default settings for modes without their own.</summary>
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
