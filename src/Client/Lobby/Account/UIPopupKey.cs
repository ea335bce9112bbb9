namespace Skirmish.Client;

/// <summary>Logs in to an account from another machine, with its key.</summary>
[ResourceConfig("UI/Popup/UIPopupKey")]
public sealed class UIPopupKey : UIMenu<UIPopupKey>
{
    public InputField Input;

    private Action _onEntered;

    /// <param name="onEntered">Called when the player has entered a key.</param>
    public static void Show(Action onEntered) => ShowPopup()._onEntered = onEntered;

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
        _onEntered?.Invoke();
    }
}
