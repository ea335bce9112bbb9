using Skirmish.Backend;

namespace Skirmish.Client;

/// <summary>Logs in to an account from another machine, with its key.</summary>
[ResourceConfig("UI/Popup/UIPopupKey")]
public sealed class UIPopupKey : UIMenu<UIPopupKey>
{
    public Label TxtTitle;
    public InputField Input;

    private Action<string>? _onEntered;
    private Action? _onCancelled;

    /// <param name="channel">The login channel, which determines the title.</param>
    /// <param name="onEntered">
    /// Called with the key when the player has entered it. Before a login it is also stored in <see cref="Profile"/>.
    /// </param>
    /// <param name="onCancelled">Called if the player closes the popup without a key.</param>
    public static void Show(Msg.CHANELTYPE channel, Action<string> onEntered, Action? onCancelled = null)
    {
        var popup = ShowPopup();
        popup.TxtTitle.Text = AccountPayBridge.GetChannelText((int)channel);
        (popup._onEntered, popup._onCancelled) = (onEntered, onCancelled);
    }

    protected override void OnVisable()
    {
        Input.Text = Profile.RejectedKey;
        Focus.Set(Input.SceneNode);
    }

    protected override void OnInvisable() => _onCancelled?.Invoke();

    [Control]
    private void OnConfirm()
    {
        var key = Authentication.NormalizeKey(Input.Text);
        if (key == "")
        {
            // Return has ended the input.
            Focus.Set(Input.SceneNode);
            return;
        }

        // A player who is already logged in only links the key to their account.
        if (!SelfPlayerInfo.Instance.Logined)
            Profile.Key = key;
        _onCancelled = null;
        Close();
        _onEntered?.Invoke(key);
    }
}
