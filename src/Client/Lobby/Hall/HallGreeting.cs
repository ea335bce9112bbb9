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

    // Who has seen it last.
    private string? _greeted = "";

    public abstract Place Turn { get; }

    /// <summary>Opens it, or does nothing. The next one comes when the player has closed it.</summary>
    public abstract void Show();

    /// <summary>True once for a player while the program runs. Whoever starts it again on the same day is spared, too.</summary>
    protected bool TakeTurn()
    {
        if (_greeted == AccountProfile.Accout || !TakeTurn(ServerClock.Instance.GetSvrDateTime().Date.Ticks))
            return false;
        _greeted = AccountProfile.Accout;
        return true;
    }

    /// <summary>For what is no news a second time: false when it was the last that was shown.</summary>
    protected bool TakeTurn(long news)
    {
        var key = $"_greeted_{Turn}";
        if (AccountProfile.GetProfileLong(key, 0) == news)
            return false;
        AccountProfile.SetProfileLong(key, news);
        AccountProfile.Save();
        return true;
    }
}
