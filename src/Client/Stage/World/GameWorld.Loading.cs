using System.Diagnostics;

namespace Skirmish.Client;

public sealed partial class GameWorld
{
    /// <summary>Loads the battle in steps, so that frames can be rendered in between. Returns the progress from 0 to 1.</summary>
    public IEnumerable<float> Load(GameCreateInfo info)
    {
        PrepareScene(info);
        yield return 0;

        var context = GameContext.Create(info.MapConfig.Mode);
        Warmupper.BeginWarmup();
        foreach (var progress in Warmupper.DoWarmup(context, info))
            yield return 0.8f * progress;

        context.Warmup(info);
        GameStuff.Warmup();
        Warmupper.EndWarmup();
        yield return 0.82f;

        UIBattle.CreateInstance();
        context.Initialize(info);
        RecordFrames(context);
        ChoosePlayers(info, context);
        UIBattle.Instance.InitializeBattle(info);
        HostEntityPrePerformer.Initialize();
        MoveIndicator.Create(SceneNode, usePool: false);
        SceneNode.Add<SideRings>();
        Canvas.ScreenCamera.Prepare(UIBattle.Instance.SceneNode);
        yield return 0.85f;

        PlayerCameraFollower.Initialize(GameCamera);
        ModeStage = ModeStage.Create(info.MapConfig.Mode);
        ModeStage.Initialize();
        yield return 0.9f;

        CreateMapRes(info.MapConfig);
        GameCamera.CtrlCamera.Prepare(SceneNode);
        yield return 0.95f;

        foreach (var progress in CreateModels(context.EntityMgr.EntityList))
            yield return progress;
        GameCamera.Refresh(immediately: true);
        Texture.StartAtlasPage();
        yield return 0.99f;

        _loaded = true;
    }

    [Conditional(DebugLogger.RecordFrames)]
    private static void RecordFrames(GameContext context)
    {
        DebugLogger.OpenFrameSyncRecorder();
        context.FrameActionCallback +=
            () => DebugLogger.FrameSyncRecord("{0} {1:x}", context.FrameSynchr.CurrentFrame, StateHash.Of(context));
    }

    /// <summary>Creates the models of all entities on the map, a tenth of them per step.</summary>
    private static IEnumerable<float> CreateModels(FastList<Entity> entities)
    {
        var (batch, createdCount) = (Math.Max(entities.Count / 10, 1), 0);
        for (var i = 0; i < entities.Count; i++)
        {
            if (entities[i].Performer is not { ModelInited: false } performer)
                continue;
            performer.InitModel();
            if (++createdCount % batch == 0)
                yield return 0.98f;
        }
    }

    private void PrepareScene(GameCreateInfo info)
    {
        var map = info.MapConfig;
        GameCamera.CtrlCamera.Background = map.BgColor;
        GameCamera.ShowMap(map);
        var areas = DynamicResRoot.Add<AreaDivision>();
        areas.Init(map.Width, map.Height, ResAreaWidth);
        GameStuff.DynRoot = DynamicResRoot;
        GameStuff.AreaDivision = areas;
        GameStuff.SpriteMeshMgr = new(areas);
        ArtRandom.InitSeed(info.BattleId);
    }

    private static void ChoosePlayers(GameCreateInfo info, GameContext context)
    {
        var player = context.PlayerMgr.GetPlayer(info.HostPlayerId);
        if (info.CanCtrl)
            GameStuff.HostPlayer = player;
        GameStuff.LockPlayer = player;
    }
}
