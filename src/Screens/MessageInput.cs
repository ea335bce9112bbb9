namespace Skirmish.Screens;

/// <summary>An input field for messages to other players, sent with Return or a button. Forbidden words are replaced.</summary>
public sealed class MessageInput : Component
{
    public InputField Input;

    /// <summary>Key of the message if the text is empty. No message if this is empty.</summary>
    public string EmptyTips = "Chat_MsgEmptyPrompt";

    /// <summary>
    /// Returns false if the player may not send anything now, whatever the text is. The player only sees a reason if the callback shows it.
    /// </summary>
    public Func<bool>? MaySend { get; set; }

    /// <summary>
    /// Raised with the filtered text. If it cannot be sent, the handler can restore it with <see cref="Restore"/>.
    /// </summary>
    public Handlers<string> Sent { get; } = new();

    public string Text
    {
        get => Input.Text;
        set => Input.Text = value;
    }

    /// <summary>Maximum number of characters.</summary>
    public uint Limit
    {
        set => Input.Limit = (int)value;
    }

    /// <summary>Restores a text that could not be sent, unless the player has already entered a new one.</summary>
    public void Restore(string text)
    {
        if (this && Text == "")
            Text = text;
    }

    protected override void OnCreate()
    {
        Input.RemoveEmoji();
        Input.Submit.Add(() =>
        {
            Send();
            // Keep the focus, so that the player can continue to write.
            if (Input)
                Focus.Set(Input.SceneNode);
        });
    }

    [Control]
    private void Send()
    {
        if (MaySend?.Invoke() == false)
            return;
        var text = Util.ForOthers(Text);
        if (text == "")
        {
            if (EmptyTips != "")
                UIPopupTips.ShowLocalized(EmptyTips);
            return;
        }
        Text = "";
        Sent.Raise(text);
    }
}
