namespace Skirmish.Battle;

/// <summary>The weather of a battle.</summary>
public class Weather
{
    public GameContext Context { get; private set; } = null!;
    public Wind? Wind { get; private set; }

    public static Weather Create(GameContext context, WeatherRes res) => throw new NotSupportedException("Weather.Create");
    public static void Destroy(Weather weather) => throw new NotSupportedException("Weather.Destroy");

    public virtual void UpdateFrame() => throw new NotSupportedException("Weather.UpdateFrame");
}
