namespace Skirmish.Client;

/// <summary>A popup that may open automatically when the player enters the hall. Subclasses are found by reflection.</summary>
[TypeRegister(typeof(AutoPopup), ignoreThisType: true)]
public abstract class AutoPopup
{
    /// <summary>The order in which the popups open.</summary>
    public enum PopupOrder { Usage, Season, NewCharms, Review, Return, NewOffer, NewPlayer, News, Pictures }

    /// <summary>All instances, in opening order.</summary>
    public static IReadOnlyList<AutoPopup> All { get; } =
    [
        .. TypeFactory.GetTypes(typeof(AutoPopup))
            .Select(type => (AutoPopup)TypeFactory.CreateInstance(type)!).OrderBy(popup => popup.Order),
    ];

    // The account for which it was last shown since the game was started.
    private string? _lastAccount = "";

    public abstract PopupOrder Order { get; }

    /// <summary>Opens the popup if it applies. The next one follows when the player has closed it.</summary>
    public abstract void Show();

    /// <summary>
    /// Returns true at most once per account and day. Also returns false on later days, until the game is
    /// restarted or another account is used.
    /// </summary>
    protected bool TryMarkShown()
    {
        if (_lastAccount == AccountProfile.Accout || !TryMarkShown(ServerClock.Instance.GetSvrDateTime().Date.Ticks))
            return false;
        _lastAccount = AccountProfile.Accout;
        return true;
    }

    /// <summary>Returns false if this value was the last one shown to the account. Otherwise saves the value and returns true.</summary>
    protected bool TryMarkShown(long value)
    {
        var key = $"_greeted_{Order}";
        if (AccountProfile.GetProfileLong(key, 0) == value)
            return false;
        AccountProfile.SetProfileLong(key, value);
        AccountProfile.Save();
        return true;
    }
}
