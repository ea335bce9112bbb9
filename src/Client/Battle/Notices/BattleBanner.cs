namespace Skirmish.Client;

/// <summary>A message over the battle, which is hidden between two of them.</summary>
public abstract class BattleBanner<T> : PassingMessage<T> where T : BattleBanner<T>
{
    public static void Hide() => IsVisable = false;

    /// <summary>Nobody reads banners while the battle catches up with what was missed.</summary>
    protected static bool CanShow => GameStuff.GameContext is { FrameSynchr.IsSpeedUpMode: false };

    protected override void Leave() => Hide();
}
