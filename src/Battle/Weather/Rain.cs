namespace Skirmish.Battle;

/// <summary>Rain on the whole screen. It has no effect on the battle.</summary>
public sealed class Rain : WeatherItem<Rain, RainConfig>
{
    private IVisual? _visual;

    public long Density { get; private set; }

    /// <summary>The velocity that the wind adds.</summary>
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

    // The density is always drawn, even if the rain is not displayed, so that the random numbers stay in sync.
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
