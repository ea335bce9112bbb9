namespace Skirmish.Client;

/// <summary>
/// The number of surviving players, and the kills of the followed player. The safe area shrinks in steps, and each is announced. Everything
/// else is displayed on the minimap.
/// </summary>
[ModeUI]
[GameMode(GameMode.Survival)]
[ResourceConfig("UI/Battle/Mode/UISurvivalModeInfo")]
public sealed partial class UISurvivalModeInfo : PrefabSingleton<UISurvivalModeInfo>
{
    private const int WarningMs = 10_000;
    private const float TipTime = 3.5f;

    public Label LeftPlayerCntTxt;
    public Label KillCntTxt;

    /// <summary>Played when a skill slot is filled for the first time in the battle.</summary>
    public string AudioNewSkill = "";
    public string AudioNewUltimateSkill = "";

    /// <summary>Played when a player is out.</summary>
    public ClipPlayer PlayerDeathAnim;
    public string PlayerDeathAudio = "";

    private readonly bool[] _hasSkills = new bool[3];
    private SurvivalModeContext? _battle;
    private int _leftPlayers = -1;
    private int _kills = -1;

    /// <summary>The first shrink step that has not been announced yet.</summary>
    private int _reduceWarningStep;

    /// <summary>The next step is not announced before this time, so that the previous message can be read.</summary>
    private double _messageEndTime;

    protected override void Initialize()
    {
        _battle = GameStuff.GameContext as SurvivalModeContext;
        if (_battle == null)
            return;

        foreach (var audio in (string[])[AudioNewSkill, AudioNewUltimateSkill, PlayerDeathAudio])
            Warmupper.WarmupAudio(audio);

        _battle.SupplySpawnCallback += OnSpawnSupplyBox;
        _battle.PlayerDeathCallback += OnPlayerDeath;
        InitializeMap(_battle);
    }

    protected override void Uninitialize()
    {
        if (_battle == null)
            return;

        _battle.SupplySpawnCallback -= OnSpawnSupplyBox;
        _battle.PlayerDeathCallback -= OnPlayerDeath;
        UninitializeMap(_battle);
    }

    protected override void OnLateUpdate()
    {
        if (_battle == null)
            return;

        Show(LeftPlayerCntTxt, _battle.LeftPlayerCnt, ref _leftPlayers);
        Show(KillCntTxt, _followed?.Stat.KillNumber ?? 0, ref _kills);
        PlayNewSkillSounds(_followed?.RoleEntity?.Skill);
        AnnounceNextStep(_battle);
        if (Clock.Frame % MapUpdateInterval == 0)
            RefreshMap(_battle);
    }

    private static void Show(Label label, int number, ref int shown)
    {
        if (number == shown)
            return;

        shown = number;
        label.Text = Utility.ToCachedString(number);
    }

    private void PlayNewSkillSounds(ComSkill? skills)
    {
        for (var i = 0; i < Math.Min(skills?.Slots.Count ?? 0, _hasSkills.Length); i++)
        {
            if (_hasSkills[i] || skills!.Slots[i].DefaultSkill == null)
                continue;

            _hasSkills[i] = true;
            AudioManager.Instance.PlaySound(i < skills.Slots.Count - 1 ? AudioNewSkill : AudioNewUltimateSkill, 1);
        }
    }

    private void AnnounceNextStep(SurvivalModeContext battle)
    {
        if (Clock.Time < _messageEndTime || battle.CurReduceStep < _reduceWarningStep
            || battle.ReduceStartLeftTimeMs is var leftMs && leftMs > WarningMs)
            return;

        _reduceWarningStep = battle.CurReduceStep + 1;
        if (leftMs > 0 && !UIBattlePlayerFinish.HasInstance)
            UIBattleFlyTips.Show(Texts.Get("BattleEvent_13_1", (leftMs + 500) / 1000), TipTime);
    }

    private void OnSpawnSupplyBox()
    {
        _messageEndTime = Clock.Time + TipTime;
        UIBattleFlyTips.Show(Texts.Get("BattleEvent_13_4"), TipTime);
    }

    private void OnPlayerDeath(BattlePlayer player)
    {
        AudioManager.Instance.PlaySound(PlayerDeathAudio, 1);
        PlayerDeathAnim.Replay();
    }
}
