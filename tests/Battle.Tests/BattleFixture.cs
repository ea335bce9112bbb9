namespace Skirmish.Battle.Tests;

/// <summary>A small battle without picture and players, on an open field. Its records are made in code.</summary>
public class BattleFixture : IDisposable
{
    private const uint Ground = 900001;

    private static readonly MapSign[] Legend = CreateLegend();

    protected Troubles Troubles { get; } = new();

    public BattleFixture()
        : this(Meadow())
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
        Troubles.Dispose();
    }

    /// <summary>
    /// A map with these rows, the top one first: <c>.</c> ground, <c>#</c> wall, <c>=</c> low wall, <c>%</c> and <c>&amp;</c> two
    /// kinds of bush, <c>o</c> hole, <c>^</c> belt that leads up, a space for nothing at all, <c>_</c> a bridge over that.
    /// </summary>
    public static MapConfig Draw(params string[] rows)
    {
        var map = new MapConfig { ExtL = 0, ExtR = 0, ExtT = 0, ExtB = 0 };
        new MapPicture { Legend = Legend, Rows = rows }.Apply(map);
        return map;
    }

    /// <summary>30 by 20 cells of ground.</summary>
    public static MapConfig Meadow() => Draw([.. Enumerable.Repeat(new string('.', 30), 20)]);

    /// <summary>Puts a record where the battle looks for it.</summary>
    public static void Save<T>(uint id, T record)
        where T : class
    {
        var folder = typeof(T).GetFirstAttr<ResourceAttribute>(inherit: true)!.ResFolderName;
        var bytes = System.Text.Encoding.UTF8.GetBytes(JsonRecord.Write(record));
        ResUtility.XorEncode(bytes);
        Utility.SafeWriteAllBytes($"{ResUtility.LocalizedDataPath}{ResUtility.ResDir}/{folder}/{id}{ResUtility.DataSuffix}", bytes);
        ResMetaManager<T>.Instance.Reload();
    }

    /// <summary>A kind of entity with these components.</summary>
    public static void Define(uint id, params ComResData[] coms) => Save(id, new EntityRes { ResID = id, ComMetas = coms });

    /// <summary>A round body on these layers.</summary>
    public static ResMetaPhysics2D Round(PhysicsLayer layer, bool addBody = false, long radius = 250_000)
    {
        var body = new ResMetaPhysics2D { Mask = layer, AddBody = addBody };
        body.Def.SetType((int)ShapeType.Circle);
        ((ShapeCircleDefine)body.Def.Meta!).Radius = radius;
        return body;
    }

    /// <summary>A straight line over the time from 0 to 1.</summary>
    public static CurveLine Line(long from, long to) => new()
    {
        Frames =
        [
            new() { Time = 0, Value = from, OutTangent = to - from },
            new() { Time = FixedMath.One, Value = to, InTangent = to - from },
        ],
    };

    public static ComResData Com<T>(object? meta = null)
        where T : ComBase => Place<ComResData>(typeof(T), meta);

    public static FunctionRes Fn<T>(object? meta = null)
        where T : Function => Place<FunctionRes>(typeof(T), meta);

    public static TargetFilterRes Filter<T>(object? meta = null)
        where T : TargetFilter => Place<TargetFilterRes>(typeof(T), meta);

    public static FunctionClipRes Clip<T>(object? meta = null)
        where T : FunctionClip => Place<FunctionClipRes>(typeof(T), meta);

    public static BuffActionRes Action<T>(object? meta = null)
        where T : BuffAction => Place<BuffActionRes>(typeof(T), meta);

    private static TPlace Place<TPlace>(Type kind, object? meta)
        where TPlace : SerializableMeta, new()
    {
        var place = new TPlace();
        place.SetType(kind);
        place.Meta = meta ?? place.Meta;
        return place;
    }

    public Entity Create(uint resId, long x = 0, long y = 0, uint camp = 1) => Context.EntityMgr.CreateEntity(new EntityCreateInfo
    {
        ResId = resId,
        CampId = camp,
        Pos = new Vector2d(x, y),
    })!;

    /// <summary>A participant with these roles; the roles need records only when they should get entities.</summary>
    public BattlePlayer AddPlayer(uint id, uint camp, params uint[] roles) => AddPlayer(Describe(id, camp, roles, isComputer: false));

    public BattlePlayer AddComputer(uint id, uint camp, params uint[] roles) => AddPlayer(Describe(id, camp, roles, isComputer: true));

    public BattlePlayer AddPlayer(BattlePlayerData data) => Context.PlayerMgr.CreatePlayer(data)!;

    public void Run(int frames) => Context.FrameSynchr.Advance(float.MaxValue, frames);

    private static BattlePlayerData Describe(uint id, uint camp, uint[] roles, bool isComputer) => new()
    {
        ID = id,
        CampId = camp,
        IsComputer = isComputer,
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
