namespace Skirmish.Client;

/// <summary>Announces kills with a caption and a sound. Several kills are queued. May be created before the battle.</summary>
public sealed class UIBattleShowKill : Component
{
    /// <summary>Icon ids from here on are portraits of non-player units.</summary>
    private const uint FirstPortrait = 1000;
    private const uint WildMonster = 1002, Soldier = 1005, Tower = 1006;
    private const float ShowTime = 1;

    // Volume of sounds for kills by the enemy.
    private const float EnemyVolume = 0.5f;

    public SceneNode Root;
    public Image KillerHeadIcon;
    public Image DeathHeadIcon;
    public Label KillerName;
    public Label Content;
    public ClipPlayer Anim;

    /// <summary>The styles for kills by the own side and by the enemy.</summary>
    public ImageSpriteOption[] ImgOpts = [];
    public GraphicColorOption[] ColorOpts = [];

    /// <summary>
    /// Sounds of kill streaks, indexed by their length. The first one is for the first kill of the battle, the last one for all longer
    /// streaks.
    /// </summary>
    public string[] KillAudios = [];
    public string NonPlayerKillAudio = "";

    /// <summary>Played when the local player dies.</summary>
    public string OwnDeathAudio = "AbRes/Audio/Battle/fallen";

    private readonly Queue<BattlePlayerDeathData> _killList = new();
    private GameContext? _context;
    private bool _showing;

    public void AddKillData(string nickname, uint killerIcon, uint deathIcon, int comboKill, uint campId)
    {
        var first = _context is { Statistics.TotalKillNumber: < 2 };
        _killList.Enqueue(new(nickname, killerIcon, deathIcon, comboKill, campId, first));
        if (!_showing)
            ShowNext();
    }

    protected override void OnCreate()
    {
        Hide();
        foreach (var audio in KillAudios)
            AudioManager.Instance.GetAudioClip(audio);
        Delay(ChestState, 0.1f, every: 0.1f);
        ChestState();
    }

    protected override void OnDestroy()
    {
        if (_context != null)
            _context.PlayerMgr.PlayerDeathCallback -= OnPlayerDeath;
    }

    // Called repeatedly until there is a battle.
    private void ChestState()
    {
        _context = GameStuff.GameContext;
        if (_context == null)
            return;
        _context.PlayerMgr.PlayerDeathCallback += OnPlayerDeath;
        CancelDelay(ChestState);
    }

    private void OnPlayerDeath(BattlePlayerDeathInfo info)
    {
        if (GameStuff.IsCatchingUp)
            return;
        if (info.DeathPlayer == GameStuff.HostPlayer)
            AudioManager.Instance.PlaySound(OwnDeathAudio);

        var victim = info.DeathPlayer.LastValidRoleId;
        if (info.KillerPlayer is { } killer)
            AddKillData(killer.UserName, killer.LastValidRoleId, victim, killer.Stat.ComboKill, killer.CampId);
        else if (TopUnitOf(info.Causer) is { } unit)
        {
            var (name, icon) = Describe(unit);
            AddKillData(name, icon, victim, 0, unit.Entity.CampId);
        }
    }

    /// <summary>Returns an empty string if the player was killed by neither a player nor a unit.</summary>
    public static string GetKillerName(BattlePlayerDeathInfo info) =>
        info.KillerPlayer?.UserName ?? (TopUnitOf(info.Causer) is { } unit ? Describe(unit).Name : "");

    private static ComGameUnit? TopUnitOf(Entity? causer)
    {
        ComGameUnit? top = null;
        for (var ent = causer; ent != null; ent = ent.DirectOwner)
            top = ent.Unit ?? top;
        return top;
    }

    private static (string Name, uint Icon) Describe(ComGameUnit unit)
    {
        var res = unit.Entity.Res;
        var (nameKey, icon) = unit.Entity.CampId == 0 ? ("KS_WildMonster", WildMonster)
            : (unit.UnitFlag & (UnitTypeFlag.Base | UnitTypeFlag.Tower)) != 0 ? ("KS_Tower", Tower)
            : ("KS_Soldier", Soldier);
        return (
            res.LocalizedName is not "" and var name ? name : Texts.Get(nameKey),
            res.PerformerRes.PortraitId is > 0 and var portrait ? portrait : icon);
    }

    private void ShowNext()
    {
        _showing = _killList.TryDequeue(out var kill);
        if (_showing)
            Show(kill);
        else
            Delay(Hide, ShowTime);
    }

    private void Show(in BattlePlayerDeathData kill)
    {
        Root.SetActive(true);
        var side = kill.CampId == GameStuff.HostCamp ? 0 : 1;
        UIUtility.SetOption(side, ImgOpts);
        UIUtility.SetOption(side, ColorOpts);

        KillerHeadIcon.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, kill.KillerIcon);
        DeathHeadIcon.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, kill.DeathIcon);
        KillerName.Text = kill.KillerNickname;

        var (caption, audio) = Announce(kill);
        Content.Text = caption;
        AudioManager.Instance.PlaySound(audio, side == 0 ? 1 : EnemyVolume);

        Anim.Replay();
        CancelDelay(Hide);
        Delay(ShowNext, ShowTime);
    }

    private (string Caption, string Audio) Announce(in BattlePlayerDeathData kill)
    {
        if (kill.KillerIcon >= FirstPortrait)
            return (Texts.Get("KS_Normal"), NonPlayerKillAudio);
        if (kill.First)
            return (Texts.Get("KS_First"), KillAudios[0]);

        var caption = kill.ComboKill <= CountOpponents(kill.CampId) ? Texts.Get($"KS_Combo_{kill.ComboKill}") : "";
        if (caption == "")
            caption = Texts.Get("KS_Combo_More");
        return (caption, KillAudios[Math.Min(kill.ComboKill, KillAudios.Length - 1)]);
    }

    private int CountOpponents(uint campId)
    {
        var players = _context!.PlayerMgr;
        return players.PlayerList.Count - (players.GetTeam(campId)?.PlayerList.Count ?? 0);
    }

    private void Hide()
    {
        Root.SetActive(false);
        Anim.Stop();
    }
}
