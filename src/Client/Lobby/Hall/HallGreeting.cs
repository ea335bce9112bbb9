namespace Skirmish.Client;

/// <summary>
/// Something that may open by itself when the player comes into the hall, if it is the moment for it. Each area has its own.
/// </summary>
[TypeRegister(typeof(HallGreeting), ignoreThisType: true)]
public abstract class HallGreeting
{
    /// <summary>From the first to the last.</summary>
    public enum Place { Usage, Season, NewCharms, Review, Return, NewOffer, NewPlayer, News, Pictures }

    /// <summary>In their order.</summary>
    public static IReadOnlyList<HallGreeting> All { get; } =
    [
        .. TypeFactory.GetTypes(typeof(HallGreeting))
            .Select(type => (HallGreeting)TypeFactory.CreateInstance(type)!).OrderBy(greeting => greeting.Turn),
    ];

    public abstract Place Turn { get; }

    /// <summary>Opens it, or does nothing. The next one comes when the player has closed it.</summary>
    public abstract void Show();
}
