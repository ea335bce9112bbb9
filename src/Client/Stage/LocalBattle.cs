using System.Collections;

namespace Skirmish.Client;

/// <summary>One battle after the other on this machine, without a server.</summary>
public sealed class LocalBattle : Component
{
    public const uint UsualMap = 1001;

    private const int ComputerLevel = 4;

    // Seconds: until the homes open.
    private const float TargetTime = 2.5f;

    // Seconds of loading between two drawn frames, so that the window still answers.
    private const float LoadingSlice = 0.06f;

    private uint _seed;
    private uint _map;
    private bool _demo;

    // The next battle is played in another one.
    private uint _lastRole;

    // Whoever plays on has seen what the battle is about.
    private bool _introduced;

    // The player may be out long before the others are done.
    private bool _isOut;

    // What comes before and after the battle.
    private Scenario? _show;

    private bool HasLeft => _isOut && !UIBattlePlayerFinish.HasInstance;

    /// <summary>A battle is running.</summary>
    public bool Running { get; private set; }

    /// <summary>Three against three; lanes are long and need five, and a night watch is four friends.</summary>
    public static int PlayersIn(GameMode mode) => mode switch
    {
        GameMode.Moba or GameMode.Moba2 => 10,
        GameMode.Survival => 20,
        GameMode.Defense => 4,
        _ => 6,
    };

    /// <summary>The same number makes the same battle; 0 takes any. In a demo the computer plays for the player too.</summary>
    public static LocalBattle Open(uint seed, uint map = UsualMap, bool demo = false)
    {
        var battle = new SceneNode("Battle").Add<LocalBattle>();
        (battle._seed, battle._map, battle._demo, battle._introduced) = (seed, map, demo, demo);
        return battle;
    }

    protected override void OnStart()
    {
        BattleHost.Setup = new LocalSetup(_seed);
        GameSettings.Instance.SettingUpdateCallback += ApplyFrameRate;
        UISystem.Instance.ScreenMask.SceneNode.SetActive(true);
        StartRoutine(PlayForever());
    }

    protected override void OnDestroy()
    {
        _show?.Cancel();
        GameSettings.Instance.SettingUpdateCallback -= ApplyFrameRate;
        if (UISystem.HasInstance)
            UISystem.Instance.ScreenMask.SceneNode.SetActive(false);
    }

    private static void ApplyFrameRate() => FrameLimiter.Rate = GameSettings.Instance.HighFps ? 60 : 30;

    private IEnumerator PlayForever()
    {
        while (true)
        {
            var players = PlayersIn(ResMetaManager<MapConfig>.Instance.GetRes(_map)!.Mode);
            var info = GameCreateInfo.CreateSinglePlayer(_seed, _map, players, ComputerLevel);
            var player = info.PlayerDatas[0];
            player.IsComputer = _demo;
            player.ValidRoles.RemoveAll(role => role.Id == _lastRole);
            player.Expressions = [.. Tables.Expressions.Datas.Where(row => row.Type == Msg.ITEMTYPE.Expression).Select(row => row.Id)];
            yield return Play(info);
            if (_seed != 0)
                _seed++;
        }
    }

    private IEnumerator Play(GameCreateInfo info)
    {
        BattleHost.View = new BattleView();
        BattleHost.Warmup = new BattleWarmup();
        GameStuff.Init(info);
        GameWorld.CreateInstance();
        var world = GameWorld.Instance;
        var sliceEnd = Clock.RealTime + LoadingSlice;
        foreach (var _ in world.Load(info))
        {
            // Once the battle's screen is there, the rest comes in one go: nobody sees it over an empty map.
            if (Clock.RealTime < sliceEnd || UIBattle.HasInstance)
                continue;
            yield return null;
            sliceEnd = Clock.RealTime + LoadingSlice;
        }

        GameSettings.Instance.ApplySettings();
        AudioManager.Instance.SetBgm(GlobalConfig.Instance.BattleBgm.FirstOrDefault());
        yield return Introduce(info.Mode);
        world.StartGame();
        Running = true;
        var context = GameStuff.GameContext!;
        _isOut = false;
        context.PlayerFinishCallback += OnPlayerFinish;
        while (!context.Finished && !HasLeft)
            yield return null;

        AudioManager.Instance.SetBgmSpeed(1);
        if (context.Finished)
            yield return ShowResult(context);
        Running = false;
        _lastRole = GameStuff.HostPlayer!.RoleId;
        world.StopGame();
        world.Unload();
        GameWorld.DestroyInstance();
    }

    private void OnPlayerFinish(BattlePlayer player)
    {
        if (player != GameStuff.HostPlayer)
            return;

        _isOut = true;
        UIBattlePlayerFinish.ShowSelfFinish((uint)(player.Context.PlayerMgr.PlayerList.Count - player.Context.GetPlayerFinishIndex(player)));
    }

    private IEnumerator Introduce(GameMode mode)
    {
        var start = _introduced ? null : GameStartScenario.Create(mode);
        _introduced = true;
        if (start == null)
            UIBattleFlyTips.Show(TargetOf(mode), TargetTime);
        else
            yield return Show(start);
    }

    // Where the sides want different things, each has a sentence of its own.
    private static string TargetOf(GameMode mode) =>
        Texts.Get($"GameTargetTips_{(int)mode}") is { Length: > 0 } text
            ? text
            : Texts.Get($"GameTargetTips_{(int)mode}_{GameStuff.HostCamp}");

    // The player's press ends it.
    private IEnumerator ShowResult(GameContext battle)
    {
        var end = GameEndScenario.Create(battle.Mode);
        end.ResultData = battle.CollectResultData();
        return Show(end);
    }

    private IEnumerator Show(Scenario show)
    {
        _show = show;
        show.Start(null);
        while (show.Running)
            yield return null;
    }
}
