namespace Skirmish.Screens;

/// <summary>A modal dialog with a message and one or two buttons.</summary>
[AutoCreateSingleton]
[ResourceConfig("UI/Popup/UIPopupDialog")]
public sealed class UIPopupDialog : UIMenu<UIPopupDialog>
{
    public Label Title;
    public Label Msg;
    public Label Btn1Text;
    public Label Btn2Text;
    public Button Btn1;
    public Button Btn2;

    private ButtonType _chooseButton;
    private Action<ButtonType>? _callback;

    public enum ButtonType { None, Button1, Button2, Yes = Button1, Ok = Button1, No = Button2, Cancel = Button2 }

    /// <summary>Shows a dialog with one button.</summary>
    /// <param name="callback">Called once, even if the dialog is closed without an answer.</param>
    public static void Open1(string? title, string msg, string? btnTxt = null, Action<ButtonType>? callback = null) =>
        ShowPopup().Init(title, msg, btnTxt ?? Texts.Get("Yes"), null, callback);

    public static void Open2(
        string? title, string msg, string? yes = null, string? no = null, Action<ButtonType>? callback = null) =>
        ShowPopup().Init(title, msg, yes ?? Texts.Get("Yes"), no ?? Texts.Get("No"), callback);

    public static void OpenYesNo(string? title, string msg, Action<ButtonType>? callback = null) =>
        Open2(title, msg, callback: callback);

    /// <summary>Asks for confirmation, and runs the action if the player agrees.</summary>
    public static void Confirm(string? title, string question, Action act, string? yes = null, string? no = null) =>
        Open2(title, question, yes, no, answer =>
        {
            if (answer == ButtonType.Yes)
                act();
        });

    /// <summary>Changes the alignment of the current dialog's text.</summary>
    public static void SetAlignment(Align align)
    {
        if (HasInstance)
            Instance.Msg.Align = align;
    }

    protected override void OnInvisable() => Answer();

    private void Answer()
    {
        // Cleared first, because the callback may open another dialog.
        var callback = _callback;
        _callback = null;
        callback?.Invoke(_chooseButton);
    }

    [Control]
    private void OnClickButton(ButtonType btnId)
    {
        _chooseButton = btnId;
        IsVisable = false;
    }

    private void Init(string? title, string msg, string btn1, string? btn2, Action<ButtonType>? callback)
    {
        // A dialog that is replaced by this one ends without an answer.
        Answer();
        (_chooseButton, _callback) = (ButtonType.None, callback);
        Title.Text = string.IsNullOrEmpty(title) ? Texts.Get("Prompt") : title;
        (Msg.Text, Msg.Align) = (msg, Align.Center);
        Btn1Text.Text = btn1;
        Btn2Text.Text = btn2 ?? "";
        Btn2.SceneNode.SetActive(btn2 != null);
    }
}
