namespace Skirmish.Client;

/// <summary>A popup that may open automatically when the player enters the hall. Subclasses are found by reflection.</summary>
[TypeRegister(typeof(HallGreeting), ignoreThisType: true)]
public abstract class HallGreeting
{
    /// <summary>The order in which the popups open.</summary>
    public enum Place { Usage, Season, NewCharms, Review, Return, NewOffer, NewPlayer, News, Pictures }

    /// <summary>All instances, in opening order.</summary>
    public static IReadOnlyList<HallGreeting> All { get; } =
    [
        .. TypeFactory.GetTypes(typeof(HallGreeting))
            .Select(type => (HallGreeting)TypeFactory.CreateInstance(type)!).OrderBy(greeting => greeting.Turn),
    ];

    // The account for which it was last shown since the game was started.
    private string? _greeted = "";

    public abstract Place Turn { get; }

    /// <summary>Opens the popup if it applies. The next one follows when the player has closed it.</summary>
    public abstract void Show();

    /// <summary>Returns true at most once per account and day, and once per start of the game.</summary>
    protected bool TakeTurn()
    {
        if (_greeted == AccountProfile.Accout || !TakeTurn(ServerClock.Instance.GetSvrDateTime().Date.Ticks))
            return false;
        _greeted = AccountProfile.Accout;
        return true;
    }

    /// <summary>Returns false if this value was the last one shown to the account. Saves it otherwise.</summary>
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
