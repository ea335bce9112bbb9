namespace Skirmish.Battle;

/// <summary>The players in the order of their creation, and their teams.</summary>
public class BattlePlayerManager : IInitializable<GameContext>
{
    public delegate void PlayerDeathCallbackFunction(BattlePlayerDeathInfo info);

    public Action<BattlePlayer>? PlayerCreateCallback;
    public Action<BattlePlayer>? PlayerDestroyCallback;
    public Action<BattlePlayer>? PlayerLeaveCallback;

    /// <summary>The player and the change that was applied.</summary>
    public Action<BattlePlayer, int>? PlayerModeScoreChangeCallback;

    /// <summary>The player, the old entity's record and the new role.</summary>
    public Action<BattlePlayer, uint, uint>? PlayerRoleChangeCallback;
    public PlayerDeathCallbackFunction? PlayerDeathCallback;

    public GameContext GameContext { get; private set; } = null!;
    public List<BattlePlayer> PlayerList { get; } = [];

    /// <summary>In the order in which their camps appeared.</summary>
    public List<BattleTeam> TeamList { get; } = [];

    public void Initialize(GameContext data)
    {
        GameContext = data;
        PlayerList.Clear();
        TeamList.Clear();
    }

    public void Uninitialize()
    {
    }

    public BattleTeam? GetTeam(uint campId) => throw new NotSupportedException("BattlePlayerManager.GetTeam");
    public BattlePlayer? CreatePlayer(BattlePlayerData data) => throw new NotSupportedException("BattlePlayerManager.CreatePlayer");
    public BattlePlayer? GetPlayer(uint id) => throw new NotSupportedException("BattlePlayerManager.GetPlayer");
    public BattlePlayer? GetPlayerByUserId(string userId) => throw new NotSupportedException("BattlePlayerManager.GetPlayerByUserId");
    public void DestroyPlayer(uint id) => DestroyPlayer(GetPlayer(id));
    public void DestroyPlayer(BattlePlayer? player) => throw new NotSupportedException("BattlePlayerManager.DestroyPlayer");
    public void UpdateFrame() => throw new NotSupportedException("BattlePlayerManager.UpdateFrame");
}
