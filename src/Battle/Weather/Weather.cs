namespace Skirmish.Battle;

/// <summary>The weather of a battle.</summary>
public class Weather
{
    private readonly List<IWeatherItem> _items = [];

    public GameContext Context { get; private set; } = null!;
    public Wind? Wind { get; private set; }
    public CloudGroup? Clouds { get; private set; }
    public Rain? Rain { get; private set; }

    public static Weather Create(GameContext context, WeatherRes res)
    {
        var weather = new Weather { Context = context };
        if (res.WindCfg.Enable)
            weather._items.Add(weather.Wind = Wind.Create(context, weather, res.WindCfg));
        if (res.CloudCfg.Enable)
            weather._items.Add(weather.Clouds = CloudGroup.Create(context, weather, res.CloudCfg));
        if (res.RainCfg.Enable)
            weather._items.Add(weather.Rain = Rain.Create(context, weather, res.RainCfg));

        return weather;
    }

    public static void Destroy(Weather weather)
    {
        foreach (var item in weather._items)
            item.OnUninitialize();

        weather._items.Clear();
        (weather.Wind, weather.Clouds, weather.Rain) = (null, null, null);
    }

    public virtual void UpdateFrame()
    {
        foreach (var item in _items)
            item.OnUpdateFrame();
    }
}
