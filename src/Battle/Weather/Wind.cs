namespace Skirmish.Battle;

/// <summary>Gusts of wind that push moving entities.</summary>
public sealed class Wind : WeatherItem<Wind, WindConfig>
{
    private Vector2d _dir;
    private long _speed;
    private int _waitFrames;
    private bool _inWind;
    private uint _soundHandle;
    private IVisual? _visual;

    /// <summary>The density of the objects that the wind carries across the screen.</summary>
    public long ObjDensity => Meta.WindObjDensity;

    /// <summary>Zero between gusts.</summary>
    public Vector2d CurrentVel => _dir.FixMul(_speed);

    /// <summary>A change starts or ends a gust.</summary>
    public bool InWind
    {
        get => _inWind;
        set
        {
            if (_inWind == value)
                return;

            _inWind = value;
            if (value)
                StartGust();
            else
                StopGust();
        }
    }

    private IRandom Random => Context.Random;

    public override void OnInitialize()
    {
        if (Meta.ShowWindObj)
            _visual = BattleHost.View.Attach(this);

        if (!Meta.NoStop && Meta.Interval.Max > 0)
            _waitFrames = DrawFrames(Meta.Interval);
        else
            InWind = true;
    }

    public override void OnUninitialize()
    {
        InWind = false;
        _visual?.Release();
        _visual = null;
    }

    public override void OnUpdateFrame()
    {
        if (!Meta.NoStop && --_waitFrames <= 0)
            InWind = !InWind;

        if (InWind)
            PushEntities();
    }

    // All clients must draw these in the same order: direction, speed, duration, tornadoes.
    private void StartGust()
    {
        _dir = Vector2d.CreateRotation(Meta.RandomDir ? Random.NextLong(FixedMath.TwoPi) : Meta.FixedRad);
        _speed = Random.NextLong(Meta.Speed.Min, Meta.Speed.Max);
        if (!Meta.NoStop)
            _waitFrames = DrawFrames(Meta.LastTime);

        if (Meta.TornadoProb > 0)
            CreateTornadoes();

        _visual?.Changed();
        _soundHandle = BattleHost.View.Sound(new SoundCall(GameConfig.Instance.Weather.WindAudioRes, 0) { Loop = true, Everywhere = true });
    }

    private void StopGust()
    {
        _waitFrames = DrawFrames(Meta.Interval);
        _speed = 0;
        _visual?.Changed();
        if (_soundHandle != 0)
            BattleHost.View.StopSound(_soundHandle);

        _soundHandle = 0;
    }

    private int DrawFrames(IntRange range) => Random.NextInt(range.Min, range.Max) / Context.FrameSynchr.MsPerFrame;

    private void CreateTornadoes()
    {
        var map = Context.Map;
        var density = Random.NextLong(Meta.TornadoDensity.Min, Meta.TornadoDensity.Max);
        var count = density * map.Config.Width * map.Config.Height / FixedMath.One;
        for (var i = 0; i < count; i++)
            Context.EntityMgr.CreateEntity(new() { ResId = GameConfig.Instance.Weather.TornadoEntResId, Pos = map.GetRandomPos() });
    }

    private void PushEntities()
    {
        for (var i = 0; i < Context.EntityMgr.EntityList.Count; i++)
        {
            var entity = Context.EntityMgr.EntityList[i];
            if (!entity.Destroyed && entity.Movable != null && !Context.Map.IsInSelfBornPoint(entity))
                entity.Movable.ApplyWind(_dir, _speed);
        }
    }
}
