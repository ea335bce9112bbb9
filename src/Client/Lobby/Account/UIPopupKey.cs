namespace Skirmish.Client;

/// <summary>Signs in somebody who usually plays on another machine, with the key that he was shown there.</summary>
[ResourceConfig("UI/Popup/UIPopupKey")]
public sealed class UIPopupKey : UIMenu<UIPopupKey>
{
    public InputField Input;

    private Action _given;

    /// <param name="given">Told when the player has written a key.</param>
    public static void Show(Action given) => ShowPopup()._given = given;

    protected override void OnVisable()
    {
        Input.Text = Profile.RejectedKey;
        Focus.Set(Input.SceneNode);
    }

    [Control]
    private void OnConfirm()
    {
        var key = Input.Text.Trim().ToUpperInvariant();
        if (key == "")
            return;
        Profile.Key = key;
        Close();
        _given?.Invoke();
    }
}
