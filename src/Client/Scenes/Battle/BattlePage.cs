using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>Base class of scenes that show entities on a battle map.</summary>
public abstract class BattlePage : Showcase, ICameraLock
{
    private const uint MapId = 1001;

    protected GameContext Battle => GameStuff.GameContext!;

    /// <summary>The middle of the map, in cells. The camera shows it.</summary>
    protected Vector2 Center => new(Battle.Map.Width / 2f, Battle.Map.Height / 2f);

    CameraLockInfo ICameraLock.CameraLockInfo => new() { TargetPos = new(Center, 0) };

    // Above all other locks except that of a battle's end.
    int ICameraLock.CameraLockPriority => int.MaxValue - 1;

    protected sealed override void OnCreate()
    {
        GameObjectPoolMgr.CreateInstance();
        (BattleHost.Setup, BattleHost.View, BattleHost.Warmup) = (new LocalSetup(), new BattleView(), new BattleWarmup());
        var info = GameCreateInfo.CreateSinglePlayer(battleId: 7, MapId, playerCnt: 6, agentLvl: 4);
        info.AutoAssignRoles = true;
        if (!HasPlayers)
            info.PlayerDatas.Clear();
        ChangeMap(info);
        GameStuff.Init(info);
        GameWorld.CreateInstance();
        foreach (var _ in GameWorld.Instance.Load(info))
        {
        }
        UIBattle.Instance.SceneNode.SetActive(false);
        GameWorld.Instance.GameCamera.AddLockTarget(this);
        GameWorld.Instance.StartGame();
        Arrange();
    }

    protected override void OnDestroy()
    {
        GameWorld.Instance.StopGame();
        GameWorld.Instance.Unload();
        GameWorld.DestroyInstance();
    }

    /// <summary>True if the battle has players. Some modes end immediately without them.</summary>
    protected virtual bool HasPlayers => false;

    /// <summary>Overridden by scenes that need another map.</summary>
    protected virtual void ChangeMap(GameCreateInfo info) { }

    /// <summary>Adds the scene's entities to the map.</summary>
    protected abstract void Arrange();

    /// <summary>The position is relative to the middle of the map, in cells.</summary>
    protected Entity Add(uint resId, float x, float y, uint camp = 1, object? meta = null)
    {
        var pos = Center + new Vector2(x, y);
        var info = new EntityCreateInfo { ResId = resId, CampId = camp, Pos = new(pos.X, pos.Y) };
        if (meta != null)
            info.AddMeta(meta);
        return Battle.EntityMgr.CreateEntity(info)!;
    }
}
