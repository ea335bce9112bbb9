namespace Skirmish.Battle;

/// <summary>Gusts that push what moves.</summary>
public sealed class Wind : WeatherItem<Wind, WindConfig>
{
    /// <summary>Zero between gusts.</summary>
    public Vector2d CurrentVel => throw new NotSupportedException("Wind.CurrentVel");

    /// <summary>A change starts or ends a gust.</summary>
    public bool InWind
    {
        get => throw new NotSupportedException("Wind.InWind");
        set => throw new NotSupportedException("Wind.InWind");
    }
}
