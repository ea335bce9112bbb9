namespace Skirmish.Client;

/// <summary>Leads the player to the screen where something can be done: a task, a purchase, what a picture speaks of.</summary>
public static partial class FunctionSkip
{
    private const int PaidPage = 4;

    private static readonly Dictionary<eFunSkipType, (string State, string Picture)> Places = new()
    {
        [eFunSkipType.HallMain] = (HallMainState.Name, "kit/key"),
        [eFunSkipType.QuickGame] = (HallNewPvpMatchState.Name, "kit/key"),
        [eFunSkipType.RankingMatch] = (HallRankingMatchState.Name, "kit/league"),
        [eFunSkipType.EscapeMatch] = (HallEscapeMatchState.Name, "kit/lastup"),
        [eFunSkipType.Shop] = (HallMallState.Name, "kit/shop"),
        [eFunSkipType.Share] = (HallRewardsState.Name, "kit/box"),
        [eFunSkipType.Mall] = (HallMallState.Name, "kit/shop"),
        [eFunSkipType.Rune] = (HallRuneState.Name, "kit/charms"),
        [eFunSkipType.Friends] = (HallFriendsState.Name, "kit/clan"),
        [eFunSkipType.Role] = (HallRoleInfoState.Name, "kit/fighters"),
        [eFunSkipType.NewPvp] = (HallNewPvpMatchState.Name, "kit/key"),
        [eFunSkipType.PVE] = (HallPveMatchState.Name, "kit/watch"),
        [eFunSkipType.Achievement] = (HallAchievementState.Name, "kit/feats"),
        [eFunSkipType.BattlePassport] = (HallBattlePassportState.Name, "kit/pass"),
        [eFunSkipType.Corps] = (HallCorpsState.Name, "kit/clan"),
        [eFunSkipType.Pvp5v5] = (HallMobaMatchState.Name, "kit/league"),
        [eFunSkipType.Moments] = (HallMomentsState.Name, "kit/note"),
    };

    public static Sprite? GetPicture(eFunSkipType tp) => ResourceManager.Load<Sprite>(Places[tp].Picture);

    /// <summary>False when there is no such place, or no way in.</summary>
    /// <param name="args">
    /// The page and the item on it. A screen that implements <see cref="IPage"/> receives them as a <see cref="PageTarget"/>.
    /// </param>
    public static bool SkipTo(eFunSkipType tp, params int[] args) => SkipToImpl(exec: true, tp, args);

    /// <param name="exec">False only asks whether it could.</param>
    public static bool SkipToImpl(bool exec, eFunSkipType tp, params int[] args)
    {
        if (!Places.TryGetValue(tp, out var place) || !IsOpen(tp, args))
            return false;
        // Whoever goes is told at the door why he may not come in.
        if (!exec)
            return RoomKind.All.FirstOrDefault(kind => kind.State == place.State)?.Refusal == null;
        HallState.Go(place.State, args is [var tab, ..] ? new PageTarget(tab, args.ElementAtOrDefault(1)) : null);
        return true;
    }

    private static bool IsOpen(eFunSkipType tp, int[] args) => tp switch
    {
        eFunSkipType.Mall => args is not [PaidPage, ..] || GlobalConfig.Instance.TagAndroidPayOpen,
        eFunSkipType.Pvp5v5 => GlobalConfig.Instance.TagShow5v5,
        _ => true,
    };
}
