namespace Skirmish.Lobby;

/// <summary>Which functions of the lobby are unlocked for the player. Announces newly unlocked ones.</summary>
public sealed class UnlockManager : Manager<UnlockManager>
{
    private static readonly eUnlockLimitType[] LimitTypes =
        [eUnlockLimitType.PlayerLv, eUnlockLimitType.RoleCnt, eUnlockLimitType.PlayRound];

    /// <summary>Raised with a function that has just been unlocked.</summary>
    public readonly Signal<UnlockFunction> FunctionUnlockCallback = new();

    private readonly Dictionary<eUnlockLimitType, long> _lastValues = [];

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    public override void Initialize()
    {
        base.Initialize();
        Every(0, CheckForNew);
    }

    /// <summary>A function without a rule is always unlocked.</summary>
    public bool CheckUnlocked(UnlockFunction fn) => RuleOf(fn) is not { } rule || GetCurrentValue(rule.LimitType) >= rule.Value;

    public int GetUnlockDataValue(UnlockFunction fn) => RuleOf(fn)?.Value ?? 0;

    public eUnlockLimitType GetUnlockDataType(UnlockFunction fn) => RuleOf(fn)?.LimitType ?? eUnlockLimitType.None;

    /// <summary>The red point that is shown from the unlocking until the player has opened the function.</summary>
    public static string RedPointOf(UnlockFunction fn) => $"Function_{(int)fn}";

    /// <summary>Describes the requirement.</summary>
    public string GetUnlockText(UnlockFunction fn) => RuleOf(fn) switch
    {
        { LimitType: eUnlockLimitType.PlayerLv } rule => Texts.Get("Func_Unlock_Lv", rule.Value),
        { LimitType: eUnlockLimitType.RoleCnt } rule => Texts.Get("Func_Unlock_Roles", rule.Value),
        { } rule => Texts.Get("Func_Unlock_PlayRound", rule.Value - GetCurrentValue(rule.LimitType)),
        null => "0",
    };

    // If there are several rules, the one with the lowest limit type applies.
    private static UnlockDataInfo? RuleOf(UnlockFunction fn) => GlobalConfig.Instance.UnlockInfos
        .Where(rule => rule.Fn == fn && LimitTypes.Contains(rule.LimitType)).MinBy(rule => rule.LimitType);

    private static long GetCurrentValue(eUnlockLimitType limit) => limit switch
    {
        eUnlockLimitType.PlayerLv => Self.GetAttrValue(PlayerAttrType.Level),
        eUnlockLimitType.RoleCnt => RoleDataMgr.Instance.ValidRoles.Count,
        _ => Self.PlayerInfo.RoundCount,
    };

    // Functions that are already unlocked at the login are not announced.
    [AtLogin(LoginStep.Unlocks)]
    private void StoreCurrentValues(Msg.CSRspLogin login)
    {
        foreach (var limit in LimitTypes)
            _lastValues[limit] = GetCurrentValue(limit);
    }

    private void CheckForNew()
    {
        if (!Self.Logined)
            return;
        foreach (var limit in LimitTypes)
        {
            var (before, now) = (_lastValues.GetValueOrDefault(limit), GetCurrentValue(limit));
            if (before == now)
                continue;
            _lastValues[limit] = now;
            Announce(limit, before, now);
        }
    }

    private void Announce(eUnlockLimitType limit, long before, long now)
    {
        var unlocked = GlobalConfig.Instance.UnlockInfos
            .Where(rule => rule.LimitType == limit && rule.Value > before && rule.Value <= now).OrderBy(rule => rule.Value);
        foreach (var rule in unlocked)
        {
            AccountProfile.AddRedPoint(RedPointOf(rule.Fn));
            FunctionUnlockCallback.Raise(rule.Fn);
        }
    }
}
