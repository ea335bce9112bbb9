namespace Skirmish.Client;

/// <summary>Which activities the player has looked at, and where there is something for him.</summary>
public static class ActivityLook
{
    public static void MarkViewed(ActivityData activity)
    {
        if (IsViewed(activity))
            return;
        AccountProfile.SetProfileInt(KeyOf(activity), 1);
        AccountProfile.Save();
        ActivityMgr.Instance.NotifyActItemStateChg();
    }

    public static bool HasPin(ActivityData activity) =>
        !IsViewed(activity) || !activity.IsUnreached && activity.CanGetAwardCnt(bInside: true) > 0;

    private static bool IsViewed(ActivityData activity) => AccountProfile.GetProfileInt(KeyOf(activity), 0) != 0;

    private static string KeyOf(ActivityData activity) => $"{ActivityMgr.APTag}{activity.Id}";
}
