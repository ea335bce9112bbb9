namespace Skirmish.Screens;

/// <summary>Empties an input with one press, and is there only while something is written.</summary>
public sealed class InputClearBtn : Component
{
    /// <summary>None: the one on its node, or the next above.</summary>
    [Optional] public InputField? Input;

    /// <summary>None: the first on its node or below.</summary>
    [Optional] public Button? Btn;

    protected override void OnStart()
    {
        if (!Input)
            Input = SceneNode.GetAbove<InputField>();
        if (!Btn)
            Btn = SceneNode.GetBelow<Button>(inactive: true);
        if (!Btn)
            return;
        Btn.Click.Add(OnClickBtn);
        Btn.SceneNode.SetActive(false);
    }

    protected override void OnLateUpdate()
    {
        if (Btn && Input)
            Btn.SceneNode.SetActive(Input.Text != "");
    }

    private void OnClickBtn()
    {
        if (!Input)
            return;
        Input.Text = "";
        // Searches that follow the text are told.
        Input.EndEdit.Raise("");
    }
}
