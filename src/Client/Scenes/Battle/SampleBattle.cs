using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>A battle of three against three without graphics, for scenes that show its players and units in the user interface.</summary>
public sealed class SampleBattle
{
    private readonly GameContext _context;

    /// <param name="isOpen">False to stay in the phase before the spawn areas open.</param>
    public SampleBattle(uint map = LocalBattle.DefaultMap, bool isOpen = true)
    {
        // Pooled entities would keep their view from another battle.
        ObjectPool<Entity>.Default.Clear();
        (BattleHost.View, BattleHost.Warmup) = (NoView.Instance, NoView.Instance);
        BattleHost.Setup = new LocalSetup(seed: 7);
        var info = GameCreateInfo.CreateSinglePlayer(battleId: 7, map, playerCnt: 6, agentLvl: 4);
        info.AutoAssignRoles = true;
        GameStuff.Init(info);
        _context = GameContext.Create(info.Mode);
        _context.Warmup(info);
        _context.Initialize(info);
        GameStuff.HostPlayer = _context.PlayerMgr.GetPlayer(info.HostPlayerId);
        _context.Start();

        do
            Advance(0.1f);
        while (isOpen && _context.Map.GetBornPoint(1) is { Locked: true });
    }

    public List<BattlePlayer> Players => _context.PlayerMgr.PlayerList;

    public void Advance(float seconds) => _context.UpdateLogic(seconds);

    public void End()
    {
        _context.Uninitialize();
        GameStuff.Reset();
    }
}
