using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>A page on our map, as battles show it, where nobody plays: what lives in battles can be put there and looked at.</summary>
public abstract class BattlePage : Showcase, ICameraLock
{
    private const uint MapId = 1001;

    protected GameContext Battle => GameStuff.GameContext!;

    /// <summary>The middle of the map, which the camera shows.</summary>
    protected Vector2 Middle => new(Battle.Map.Width / 2f, Battle.Map.Height / 2f);

    CameraLockInfo ICameraLock.CameraLockInfo => new() { TargetPos = new(Middle, 0) };

    // Only the end of a battle leads the camera elsewhere.
    int ICameraLock.CameraLockPriority => int.MaxValue - 1;

    protected sealed override void OnCreate()
    {
        GameObjectPoolMgr.CreateInstance();
        (BattleHost.Setup, BattleHost.View, BattleHost.Warmup) = (new LocalSetup(), new BattleView(), new BattleWarmup());
        var info = GameCreateInfo.CreateSinglePlayer(battleId: 7, MapId, playerCnt: 6, agentLvl: 4);
        info.RolesAtOnce = true;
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

    /// <summary>Some battles end at once when there are none.</summary>
    protected virtual bool HasPlayers => false;

    /// <summary>For pages that need another one.</summary>
    protected virtual void ChangeMap(GameCreateInfo info) { }

    /// <summary>Puts things on the map.</summary>
    protected abstract void Arrange();

    /// <summary>From the middle, in cells.</summary>
    protected Entity Add(uint resId, float x, float y, uint camp = 1, object? meta = null)
    {
        var pos = Middle + new Vector2(x, y);
        var info = new EntityCreateInfo { ResId = resId, CampId = camp, Pos = new(pos.X, pos.Y) };
        if (meta != null)
            info.AddMeta(meta);
        return Battle.EntityMgr.CreateEntity(info)!;
    }
}
