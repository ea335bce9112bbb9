namespace Skirmish.Battle;

/// <summary>Rain over the whole picture. It only looks wet.</summary>
public sealed class Rain : WeatherItem<Rain, RainConfig>
{
    private IVisual? _visual;

    public long Density { get; private set; }

    /// <summary>What the wind does to it.</summary>
    public Vector2d ExtVel
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            _visual?.Changed();
        }
    }

    // The density is drawn also where nobody sees the rain.
    public override void OnInitialize()
    {
        Density = Context.Random.NextLong(Meta.Density.Min, Meta.Density.Max);
        _visual = BattleHost.View.Attach(this);
    }

    public override void OnUninitialize() => _visual?.Release();

    public override void OnUpdateFrame()
    {
        if (Weather.Wind is { } wind)
            ExtVel = wind.CurrentVel;
    }
}
