namespace Skirmish.Client;

/// <summary>Base class of messages over the battle. Hidden while there is no message.</summary>
public abstract class BattleBanner<T> : FadingMessage<T> where T : BattleBanner<T>
{
    public static void Hide() => IsVisable = false;

    /// <summary>False if there is no battle, or while it catches up after a reconnect.</summary>
    protected static bool CanShow => GameStuff.GameContext is { FrameSynchr.IsSpeedUpMode: false };

    protected override void Leave() => Hide();
}
