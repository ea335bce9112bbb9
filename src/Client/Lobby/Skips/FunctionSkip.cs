namespace Skirmish.Client;

/// <summary>Opens screens by their <see cref="eFunSkipType"/>, for example from a task, an activity or a missing currency.</summary>
public static partial class FunctionSkip
{
    private const int PaidPage = 4;

    private static readonly Dictionary<eFunSkipType, (string State, string Picture)> Targets = new()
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

    public static Sprite? GetPicture(eFunSkipType tp) => ResourceManager.Load<Sprite>(Targets[tp].Picture);

    /// <summary>Returns false if there is no such screen, or it is not available.</summary>
    /// <param name="args">
    /// The page and the item on it. They are passed as a <see cref="PageTarget"/> to screens that implement <see cref="IPage"/>.
    /// </param>
    public static bool SkipTo(eFunSkipType tp, params int[] args) => SkipToImpl(exec: true, tp, args);

    /// <param name="exec">False only checks whether the screen can be opened.</param>
    public static bool SkipToImpl(bool exec, eFunSkipType tp, params int[] args)
    {
        if (!Targets.TryGetValue(tp, out var target) || !IsOpen(tp, args))
            return false;
        // Only checked here if nothing is opened. Otherwise the room itself shows the reason.
        if (!exec)
            return RoomKind.All.FirstOrDefault(kind => kind.State == target.State)?.EntryError == null;
        if (tp == eFunSkipType.Share)
            args = [SharePage];
        HallState.Go(target.State, args is [var tab, ..] ? new PageTarget(tab, args.ElementAtOrDefault(1)) : null);
        return true;
    }

    private static bool IsOpen(eFunSkipType tp, int[] args) => tp switch
    {
        eFunSkipType.Mall => args is not [PaidPage, ..] || GlobalConfig.Instance.TagAndroidPayOpen,
        eFunSkipType.Pvp5v5 => GlobalConfig.Instance.TagShow5v5,
        _ => true,
    };
}
