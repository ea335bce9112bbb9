namespace Skirmish.Battle;

/// <content>Creates the entities of the map's record, once or repeatedly.</content>
public partial class Map
{
    private readonly List<RandomSpawner> _randomSpawners = [];
    private readonly List<FixedSpawner> _fixedSpawners = [];

    public FixedSpawner? GetFixedSpawner(uint id) => _fixedSpawners.Find(spawner => spawner.Id == id);

    public void DisableAllSpawner()
    {
        foreach (var spawner in _fixedSpawners)
            spawner.Active = false;
    }

    private void InitializeSpawners()
    {
        foreach (var config in Config.RandomSpawns)
        {
            var spawner = new RandomSpawner();
            _randomSpawners.Add(spawner);
            spawner.Initialize(this, config);
        }

        foreach (var config in Config.FixedSpawns)
        {
            var spawner = new FixedSpawner();
            _fixedSpawners.Add(spawner);
            spawner.Initialize(this, config);
        }

        foreach (var config in Config.RandomEntities)
        {
            for (var i = 0; i < config.Count; i++)
                CreateRandomEntity(config);
        }

        foreach (var config in Config.FixedEntities)
            CreateFixedEntity(config);
    }

    private void UninitializeSpawners()
    {
        foreach (var spawner in _fixedSpawners)
            spawner.Uninitialize();

        foreach (var spawner in _randomSpawners)
            spawner.Uninitialize();

        _fixedSpawners.Clear();
        _randomSpawners.Clear();
    }

    private void UpdateSpawners()
    {
        foreach (var spawner in _randomSpawners)
            spawner.UpdateFrame();

        foreach (var spawner in _fixedSpawners)
            spawner.UpdateFrame();
    }

    private void CreateRandomEntity(RandomEntityConfig config) => Context.EntityMgr.CreateEntity(new EntityCreateInfo
    {
        ResId = config.ResId,
        Pos = GetRandomPosOnGround(null),
        Angle = config.RandomRot ? Context.Random.NextLong(FixedMath.TwoPi) : 0,
    });

    private void CreateFixedEntity(FixedEntityConfig config)
    {
        var info = new EntityCreateInfo { ResId = config.ResId, CampId = config.CampId, Pos = config.Pos, Angle = config.Rot };
        info.AddMetas(config.DynMetas.Metas);
        AddMapEntity(config.MapEntId, Context.EntityMgr.CreateEntity(info));
    }
}
