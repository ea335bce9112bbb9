namespace Skirmish.Screens;

/// <summary>The player writes something to others, and sends it with Return or a button. What nobody should read is covered.</summary>
public sealed class MessageInput : Component
{
    public InputField Input;

    /// <summary>The key of what is said when there is nothing to send.</summary>
    public string EmptyTips = "Chat_MsgEmptyPrompt";

    /// <summary>Told the text that others may read. Whoever cannot send it gives it back.</summary>
    public Handlers<string> Sent { get; } = new();

    public string Text
    {
        get => Input.Text;
        set => Input.Text = value;
    }

    /// <summary>The player can write so many characters.</summary>
    public uint Limit
    {
        set => Input.Limit = (int)value;
    }

    /// <summary>What he has begun to write since then is not lost for it.</summary>
    public void GiveBack(string text)
    {
        if (this && Text == "")
            Text = text;
    }

    protected override void OnCreate() => Input.Submit.Add(() =>
    {
        Send();
        // He may have more to say.
        if (Input)
            Focus.Set(Input.SceneNode);
    });

    [Control]
    private void Send()
    {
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
