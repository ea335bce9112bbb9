using System.Collections;

namespace Skirmish.Client;

/// <summary>One battle after the other on this machine, without a server.</summary>
public sealed class LocalBattle : Component
{
    public const uint UsualMap = 1001;

    private const int ComputerLevel = 4;

    private uint _seed;
    private uint _map;
    private bool _demo;
    private uint _role;

    /// <summary>It is loaded, introduced and not over.</summary>
    public bool Running => BattleRunState.IsInstanceActive;

    /// <summary>Three against three; lanes are long and need five, and a night watch is four friends.</summary>
    public static int PlayersIn(GameMode mode) => mode switch
    {
        GameMode.Moba or GameMode.Moba2 => 10,
        GameMode.Survival => 20,
        GameMode.Defense => 4,
        _ => 6,
    };

    /// <summary>
    /// The same number makes the same battle; 0 takes any. In a demo the computer plays for the player too. Role 0 is
    /// another one each time.
    /// </summary>
    public static LocalBattle Open(uint seed, uint map = UsualMap, bool demo = false, uint role = 0)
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
        var info = GameCreateInfo.CreateSinglePlayer(_seed, _map, players, ComputerLevel, forceRoleId: _role);
        var player = info.PlayerDatas[0];
        player.IsComputer = _demo;
        player.Expressions = [.. Tables.Expressions.Datas.Where(row => row.Type == Msg.ITEMTYPE.Expression).Select(row => row.Id)];

        // After the first battle there is no introduction, and the player gets another role.
        var last = GameStuff.HostPlayer;
        info.ShowScenario = last == null && !_demo;
        info.RolesAtOnce = _seed != 0 || _role != 0;
        if (_role == 0 && info.RolesAtOnce)
            player.ValidRoles.RemoveAll(role => role.Id == last?.RoleId);

        OnlineState.Instance!.Fsm.EnterState(BattleState.Name, info);
        BattleState.LeaveBattleDelg = PlayNext;
        if (_seed != 0)
            _seed++;
        if (!info.ShowScenario)
            StartRoutine(RemindOfTarget(info.Mode));
    }

    private IEnumerator RemindOfTarget(GameMode mode)
    {
        while (!Running)
            yield return null;
        UIBattleFlyTips.ShowTarget(mode);
    }
}
