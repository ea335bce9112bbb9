namespace Skirmish.Client;

public sealed partial class GameWorld
{
    /// <summary>One step in each drawn frame. Yields how far it is, from 0 to 1.</summary>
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

        GameCamera.Refresh(immediately: true);
        Texture.MakeRoom();
        yield return 0.99f;

        _loaded = true;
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
