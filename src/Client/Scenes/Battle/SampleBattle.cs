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
        info.LimitTimeRoles.Add(Tables.Roles.Datas[1].Id);
        Equip(info);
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

    /// <summary>Gives all players charms, and every second one a clan.</summary>
    public static void Equip(GameCreateInfo info)
    {
        var page = new CrystalPageData { Id = 1 };
        for (uint id = 1; id <= Tables.RuneSlots.Datas.Count; id++)
            page.Crystals.Add(new(id, 1));
        foreach (var player in info.PlayerDatas)
        {
            player.CrystalPages = [page];
            player.CorpsName = player.ID % 2 == 0 ? "Button Box" : "";
        }
    }

    public void Advance(float seconds) => _context.UpdateLogic(seconds);

    public void End()
    {
        _context.Uninitialize();
        GameStuff.Reset();
    }
}
