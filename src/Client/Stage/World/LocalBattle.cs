using System.Collections;

namespace Skirmish.Client;

/// <summary>Runs local battles one after another, without a server.</summary>
public sealed class LocalBattle : Component
{
    public const uint DefaultMap = 1001;

    private const int BotLevel = 4;

    private uint _seed;
    private uint _map;
    private bool _demo;
    private uint _role;

    /// <summary>True while a battle is running, from the end of its introduction until it is over.</summary>
    public bool Running => BattleRunState.IsInstanceActive;

    /// <summary>Returns the number of players. Most modes are for three against three.</summary>
    public static int PlayersIn(GameMode mode) => mode switch
    {
        GameMode.Moba or GameMode.Moba2 => 10,
        GameMode.Survival => 20,
        GameMode.Defense => 4,
        _ => 6,
    };

    /// <summary>
    /// The same seed always creates the same battles; 0 uses a random one. In a demo, a bot controls the player's fighter. With role 0,
    /// the player gets a different role in each battle if there is a seed. Without a seed, the mode determines who chooses it.
    /// </summary>
    public static LocalBattle Open(uint seed, uint map = DefaultMap, bool demo = false, uint role = 0)
    {
        Boot.CreateInstance();
        var battle = new SceneNode("Battle").Add<LocalBattle>();
        battle._seed = seed;
        battle._map = map;
        battle._demo = demo;
        battle._role = role;
        return battle;
    }

    protected override void OnStart()
    {
        BattleHost.Setup = new LocalSetup(_seed);
        Boot.Instance.Fsm.EnterState(OnlineState.Name);
        PlayNext();
    }

    protected override void OnDestroy() => OnlineState.Instance!.Fsm.LeaveCurrentState();

    private void PlayNext()
    {
        var players = PlayersIn(ResMetaManager<MapConfig>.Instance.GetRes(_map)!.Mode);
        var info = GameCreateInfo.CreateSinglePlayer(_seed, _map, players, BotLevel, forceRoleId: _role);
        var player = info.PlayerDatas[0];
        player.IsComputer = _demo;
        player.Expressions = [.. Tables.Expressions.Datas.Where(row => row.Type == Msg.ITEMTYPE.Expression).Select(row => row.Id)];

        // Only the first battle has an introduction. With a seed, a random role differs from the previous one.
        var previousPlayer = GameStuff.HostPlayer;
        info.ShowScenario = previousPlayer == null && !_demo;
        info.AutoAssignRoles = _seed != 0 || _role != 0;
        if (_role == 0 && info.AutoAssignRoles)
            player.ValidRoles.RemoveAll(role => role.Id == previousPlayer?.RoleId);

        OnlineState.Instance!.Fsm.EnterState(BattleState.Name, info);
        BattleState.LeaveBattleDelg = PlayNext;
        if (_seed != 0)
            _seed++;
        if (!info.ShowScenario)
            StartRoutine(ShowTargetAfterLoading(info.Mode));
    }

    private IEnumerator ShowTargetAfterLoading(GameMode mode)
    {
        while (!Running)
            yield return null;
        UIBattleFlyTips.ShowTarget(mode);
    }
}
