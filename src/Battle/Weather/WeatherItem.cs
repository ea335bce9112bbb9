namespace Skirmish.Battle;

/// <summary>A part of the weather. <typeparamref name="T"/> is the class itself, <typeparamref name="D"/> its settings.</summary>
public abstract class WeatherItem<T, D> : IWeatherItem
    where T : WeatherItem<T, D>, new()
    where D : class
{
    public Weather Weather { get; private set; } = null!;
    public GameContext Context { get; private set; } = null!;
    public D Meta { get; private set; } = null!;

    public static T Create(GameContext context, Weather weather, D config)
    {
        var item = new T { Weather = weather, Context = context, Meta = config };
        item.OnInitialize();
        return item;
    }

    public static void Destroy(T item)
    {
        item.OnUninitialize();
        item.Weather = null!;
        item.Context = null!;
        item.Meta = null!;
    }

    public virtual void OnInitialize()
    {
    }

    public virtual void OnUninitialize()
    {
    }

    public virtual void OnUpdateFrame()
    {
    }
}
