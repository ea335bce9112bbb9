namespace Skirmish.Battle;

/// <summary>The players in the order of their creation, and the teams.</summary>
public class BattlePlayerManager : IInitializable<GameContext>
{
    public Action<BattlePlayer>? PlayerCreateCallback;

    /// <summary>Raised before the player is removed from the list.</summary>
    public Action<BattlePlayer>? PlayerDestroyCallback;
    public Action<BattlePlayer>? PlayerLeaveCallback;

    /// <summary>Called with the player and the actual change.</summary>
    public Action<BattlePlayer, int>? PlayerModeScoreChangeCallback;

    /// <summary>Called with the player, the previous role id and the new one. 0 stands for no role.</summary>
    public Action<BattlePlayer, uint, uint>? PlayerRoleChangeCallback;

    /// <summary>Raised once per death, after all statistics were updated.</summary>
    public Action<BattlePlayerDeathInfo>? PlayerDeathCallback;

    private readonly Dictionary<uint, BattlePlayer> _playerDict = [];

    public GameContext GameContext { get; private set; } = null!;
    public List<BattlePlayer> PlayerList { get; } = [];

    /// <summary>In the order in which the first player of each team was created. Teams without players are kept.</summary>
    public List<BattleTeam> TeamList { get; } = [];

    public void Initialize(GameContext data)
    {
        GameContext = data;
        PlayerList.Clear();
        TeamList.Clear();
        _playerDict.Clear();
    }

    public void Uninitialize()
    {
    }

    public BattleTeam? GetTeam(uint campId)
    {
        foreach (var team in TeamList)
        {
            if (team.CampId == campId)
                return team;
        }

        return null;
    }

    public BattlePlayer? GetPlayer(uint id) => _playerDict.GetValueOrDefault(id);

    public BattlePlayer? GetPlayerByUserId(string userId) => PlayerList.Find(player => player.UserId == userId);

    /// <summary>Returns null if there is no data, or if a player with this id already exists.</summary>
    public BattlePlayer? CreatePlayer(BattlePlayerData? data)
    {
        if (data == null || _playerDict.ContainsKey(data.ID))
            return null;

        var team = GetTeam(data.CampId);
        if (team == null)
            TeamList.Add(team = new BattleTeam(data.CampId));

        var player = new BattlePlayer(GameContext, team, data);
        PlayerList.Add(player);
        _playerDict.Add(player.ID, player);
        team.PlayerList.Add(player);
        PlayerCreateCallback.Raise(player);
        return player;
    }

    public void DestroyPlayer(uint id) => DestroyPlayer(GetPlayer(id));

    public void DestroyPlayer(BattlePlayer? player)
    {
        if (player == null)
            return;

        PlayerDestroyCallback.Raise(player);
        player.Team.PlayerList.Remove(player);
        PlayerList.Remove(player);
        _playerDict.Remove(player.ID);
    }

    public void UpdateFrame()
    {
        foreach (var player in PlayerList)
            player.UpdateFrame();
    }
}
