using System.Collections;

namespace Skirmish.Client;

/// <summary>Counts down until the own spawn area opens, and then shows a banner. Closes itself afterwards.</summary>
[ResourceConfig("UI/Battle/UIBattleStartCountdown")]
public sealed class UIBattleStartCountdown : UIMenu<UIBattleStartCountdown>
{
    public SceneNode Root;

    /// <summary>Shown while other players are still loading.</summary>
    public SceneNode WaitNode;
    public SceneNode CountdownNode;
    public Label StartCountdownText;
    public ClipPlayer CountDownAnim;
    public string CountDownAduio = "";

    /// <summary>Explains the keys during the countdown.</summary>
    public SceneNode Keys;
    public Label KeysText;
    public SceneNode StartNode;
    public ClipPlayer StartAnim;
    public string StartAduio = "";

    /// <summary>Creates the countdown if the battle has started and the player is locked in their spawn area.</summary>
    public static void ShowIfLocked()
    {
        if (!HasInstance && !GameStuff.IsCatchingUp
            && GameStuff.GameContext is { Started: true } && GameStuff.LockedSpawnArea != null)
            CreateInstance();
    }

    protected override void Initialize()
    {
        WaitNode.SetActive(false);
        CountdownNode.SetActive(false);
        StartNode.SetActive(false);
        KeysText.Text = KeysAndMouse.GetText("Battle_Keys");
    }

    protected override void OnStart() => StartRoutine(Run());

    protected override void OnLateUpdate()
    {
        // After a reconnect, the spawn area may already be open.
        if (GameStuff.IsCatchingUp)
        {
            Close();
            return;
        }

        Root.SetActive(GameStuff.GameContext is { Started: true } && GameWorld.Instance is not { Paused: true });
        if (UITimeCounter.HasInstance)
            CountdownNode.Position = UITimeCounter.Instance.TimeLabel.SceneNode.Position;
        Keys.SetActive(KeysAndMouse.IsInUse && !UIGuideRoot.IsShowingText && GameStuff.LockedSpawnArea != null && GameStuff.HostEntity != null);
    }

    private IEnumerator Run()
    {
        while (GameStuff.FrameSynchr is { CanStart: false })
        {
            WaitNode.SetActive(true);
            yield return null;
        }
        WaitNode.SetActive(false);

        if (GameStuff.LockedSpawnArea != null)
        {
            yield return CountDown();
            yield return Begin();
        }
        Close();
    }

    private IEnumerator CountDown()
    {
        CountdownNode.SetActive(true);
        var shownSec = -1;
        while (GameStuff.LockedSpawnArea is { } home)
        {
            var sec = (home.UnlockCountDownMs + 999) / 1000;
            if (sec != shownSec)
            {
                shownSec = sec;
                StartCountdownText.Text = sec.ToString();
                CountDownAnim.Replay();
                AudioManager.Instance.PlaySound(CountDownAduio, 1);
            }
            yield return null;
        }
        CountdownNode.SetActive(false);
    }

    private IEnumerator Begin()
    {
        AudioManager.Instance.PlaySound(StartAduio, 1);
        StartNode.SetActive(true);
        StartAnim.Replay();
        yield return Wait.Seconds(StartAnim.LengthOf(StartAnim.DefaultClip));
        StartNode.SetActive(false);
    }
}
