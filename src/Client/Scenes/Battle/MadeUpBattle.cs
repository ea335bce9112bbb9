using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>Three against three on a map, without its picture: for pages that need players and units to show.</summary>
public sealed class MadeUpBattle
{
    private readonly GameContext _context;

    /// <param name="isOpen">Until the homes open nothing else happens.</param>
    public MadeUpBattle(uint map = LocalBattle.DefaultMap, bool isOpen = true)
    {
        // Pooled entities would come with the looks that they had in another battle.
        ObjectPool<Entity>.Default.Clear();
        (BattleHost.View, BattleHost.Warmup) = (NoView.Instance, NoView.Instance);
        BattleHost.Setup = new LocalSetup(seed: 7);
        var info = GameCreateInfo.CreateSinglePlayer(battleId: 7, map, playerCnt: 6, agentLvl: 4);
        info.RolesAtOnce = true;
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
