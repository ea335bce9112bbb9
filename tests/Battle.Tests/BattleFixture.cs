namespace Skirmish.Battle.Tests;

/// <summary>
/// A small battle on an open map, without a view and players. Tests create its records in code. Their changes of the <see
/// cref="GameConfig"/> end with it.
/// </summary>
public class BattleFixture : IDisposable
{
    private const uint Ground = 900001;

    private static readonly MapSign[] Legend = CreateLegend();

    protected LogErrors Errors { get; } = new();

    public BattleFixture()
        : this(OpenMap())
    {
    }

    public BattleFixture(MapConfig map, bool fullView = true)
    {
        Localization.CreateInstance();
        Context = new OpenField(fullView);
        Context.Initialize(new GameCreateInfo { BattleId = 7, MapConfig = map, FrameSynchrType = typeof(LocalFrameSynchr) });
        Context.FrameSynchr.Start();
    }

    public GameContext Context { get; }
    public Map Map => Context.Map;

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        Context.Uninitialize();
        GameConfig.DestroyInstance();
        Errors.Dispose();
    }

    /// <summary>
    /// Creates a map from these rows, the top one first: <c>.</c> ground, <c>#</c> wall, <c>=</c> low wall, <c>%</c> and
    /// <c>&amp;</c> two types of bush, <c>o</c> hole, <c>^</c> conveyor belt that moves up, a space for missing ground, <c>_</c>
    /// a bridge over missing ground.
    /// </summary>
    public static MapConfig Draw(params string[] rows)
    {
        var map = new MapConfig { ExtL = 0, ExtR = 0, ExtT = 0, ExtB = 0 };
        new MapPicture { Legend = Legend, Rows = rows }.Apply(map);
        return map;
    }

    /// <summary>30 by 20 cells of ground.</summary>
    public static MapConfig OpenMap() => Draw([.. Enumerable.Repeat(new string('.', 30), 20)]);

    /// <summary>Stores a record where the battle loads it from.</summary>
    public static void Save<T>(uint id, T record)
        where T : class
    {
        var folder = typeof(T).GetFirstAttr<ResourceAttribute>(inherit: true)!.ResFolderName;
        var bytes = System.Text.Encoding.UTF8.GetBytes(JsonRecord.Write(record));
        ResUtility.XorEncode(bytes);
        Utility.SafeWriteAllBytes($"{ResUtility.LocalizedDataPath}{ResUtility.ResDir}/{folder}/{id}{ResUtility.DataSuffix}", bytes);
        ResMetaManager<T>.Instance.Reload();
    }

    /// <summary>Defines the record of an entity with these components.</summary>
    public static void Define(uint id, params ComResData[] coms) => Save(id, new EntityRes { ResID = id, ComMetas = coms });

    /// <summary>A circular body on this layer.</summary>
    public static ResMetaPhysics2D CircleBody(PhysicsLayer layer, bool addBody = false, long radius = 250_000)
    {
        var body = new ResMetaPhysics2D { Mask = layer, AddBody = addBody };
        body.Def.SetType((int)ShapeType.Circle);
        ((ShapeCircleDefine)body.Def.Meta!).Radius = radius;
        return body;
    }

    /// <summary>A linear curve over the time from 0 to 1.</summary>
    public static CurveLine LinearCurve(long from, long to) => new()
    {
        Frames =
        [
            new() { Time = 0, Value = from, OutTangent = to - from },
            new() { Time = FixedMath.One, Value = to, InTangent = to - from },
        ],
    };

    public static ComResData Com<T>(object? meta = null)
        where T : ComBase => CreateRes<ComResData>(typeof(T), meta);

    public static FunctionRes Fn<T>(object? meta = null)
        where T : Function => CreateRes<FunctionRes>(typeof(T), meta);

    public static TargetFilterRes Filter<T>(object? meta = null)
        where T : TargetFilter => CreateRes<TargetFilterRes>(typeof(T), meta);

    public static FunctionClipRes Clip<T>(object? meta = null)
        where T : FunctionClip => CreateRes<FunctionClipRes>(typeof(T), meta);

    public static BuffActionRes Action<T>(object? meta = null)
        where T : BuffAction => CreateRes<BuffActionRes>(typeof(T), meta);

    private static TRes CreateRes<TRes>(Type type, object? meta)
        where TRes : SerializableMeta, new()
    {
        var res = new TRes();
        res.SetType(type);
        res.Meta = meta ?? res.Meta;
        return res;
    }

    public Entity Create(uint resId, long x = 0, long y = 0, uint camp = 1) => Context.EntityMgr.CreateEntity(new EntityCreateInfo
    {
        ResId = resId,
        CampId = camp,
        Pos = new Vector2d(x, y),
    })!;

    /// <summary>Adds a player with these roles. The roles only need records if the player gets an entity.</summary>
    public BattlePlayer AddPlayer(uint id, uint camp, params uint[] roles) => AddPlayer(CreateData(id, camp, roles, isBot: false));

    public BattlePlayer AddBot(uint id, uint camp, params uint[] roles) => AddPlayer(CreateData(id, camp, roles, isBot: true));

    public BattlePlayer AddPlayer(BattlePlayerData data) => Context.PlayerMgr.CreatePlayer(data)!;

    public void Run(int frames) => Context.FrameSynchr.Advance(float.MaxValue, frames);

    private static BattlePlayerData CreateData(uint id, uint camp, uint[] roles, bool isBot) => new()
    {
        ID = id,
        CampId = camp,
        IsComputer = isBot,
        ValidRoles = [.. roles.Select(role => new Msg.RoleData { Id = role })],
    };

    private static MapSign[] CreateLegend()
    {
        Localization.CreateInstance();
        Save(Ground, new SurfaceDefine { IsGround = true });
        return
        [
            new() { Sign = ".", Surface = Ground },
            new() { Sign = " " },
            Sign('#', TerrainType.Block),
            Sign('=', TerrainType.LowBlock),
            Sign('%', TerrainType.Bush),
            Sign('&', TerrainType.Bush),
            Sign('o', TerrainType.Hole),
            Sign('^', TerrainType.ConveyorBelt),
            Sign('_', TerrainType.Ground, surface: 0),
        ];
    }

    private static MapSign Sign(char sign, TerrainType type, uint surface = Ground)
    {
        var id = Ground + sign;
        Save(id, new TerrainDefine { ResId = id, Type = type });
        return new MapSign { Sign = sign.ToString(), Surface = surface, Terrain = id };
    }

    private sealed class OpenField(bool fullView) : GameContext
    {
        public override bool FullView => fullView;

        public override Vector2d GeneratePlayerRevivePos(BattlePlayer player) => Vector2d.One;

        protected override void LoadEnvironment()
        {
            EntityMgr.Initialize(this);
            PlayerMgr.Initialize(this);
            Statistics.Initialize(this);
            CollisionMgr.Initialize(CreateInfo.MapConfig.Width, CreateInfo.MapConfig.Height, 0);
            new UpdateModule().Initialize(this);
            Map.Initialize(this, CreateInfo);
        }

        protected override void UnloadEnvironment()
        {
            FuncSeqMgr.Uninitialize();
            Map.Uninitialize();
            CollisionMgr.Uninitialize();
        }

        protected override bool CheckFinish() => false;

        protected override void InitPlayerEntities()
        {
        }

        protected override void UpdateFramePost()
        {
            Map.PostUpdateFrame();
            EntityMgr.PostUpdateFrame();
            CollisionMgr.UpdateFrame();
        }
    }
}
