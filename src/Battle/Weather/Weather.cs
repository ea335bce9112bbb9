namespace Skirmish.Battle;

/// <summary>The weather of a battle.</summary>
public class Weather
{
    private readonly List<IWeatherItem> _items = [];

    public GameContext Context { get; private set; } = null!;
    public Wind? Wind { get; private set; }

    public static Weather Create(GameContext context, WeatherRes res)
    {
        if (res.CloudCfg.Enable || res.RainCfg.Enable)
            throw new NotSupportedException("Weather: clouds and rain");

        var weather = new Weather { Context = context };
        if (res.WindCfg.Enable)
            weather._items.Add(weather.Wind = Wind.Create(context, weather, res.WindCfg));

        return weather;
    }

    public static void Destroy(Weather weather)
    {
        foreach (var item in weather._items)
            item.OnUninitialize();

        weather._items.Clear();
        weather.Wind = null;
    }

    public virtual void UpdateFrame()
    {
        foreach (var item in _items)
            item.OnUpdateFrame();
    }
}
