using System.Collections;

namespace Skirmish.Client;

/// <summary>A banner with the outcome of the battle. It stays until the player presses "continue".</summary>
public abstract class UIBattleEnd<T> : UIMenu<T> where T : UIBattleEnd<T>
{
    [Optional] public ClipPlayer? Ani;
    public SceneNode ContinueNode;

    /// <summary>True after the player has pressed "continue".</summary>
    public bool Finish { get; set; }

    /// <summary>Played once, without looping.</summary>
    protected abstract string Music { get; }

    /// <summary>Seconds from the end of the animation until the player can continue.</summary>
    protected virtual float ContinueDelay => 0;

    /// <summary>Shows the banner until the player presses "continue" or the instance is destroyed.</summary>
    public static IEnumerator Show()
    {
        CreateInstance();
        while (HasInstance && !Instance.Finish)
            yield return null;
        DestroyInstance();
    }

    protected override void OnVisable()
    {
        Finish = false;
        UIBattleFlyTips.IsVisable = false;
        UIBattleEventTips.Hide();
        UIBattleEventTips2.Hide();
        AudioManager.Instance.SetTmpBgm(Music);
        ContinueNode.SetActive(false);
        if (Ani && Ani.LengthOf(Ani.DefaultClip) is > 0 and var length)
            Delay(OnAnimFinish, length + ContinueDelay);
        else
            OnAnimFinish();
    }

    // Escape closes popups: the player may have opened one from this banner, such as feedback about the battle.
    protected override void OnUpdate()
    {
        if (Keyboard.IsPressed(Key.Escape))
            UIPopupManager.CloseTopmost();
    }

    [Control]
    protected void Continue() => Finish = true;

    private void OnAnimFinish() => ContinueNode.SetActive(true);
}
