namespace Skirmish.Screens;

/// <summary>A button that clears an input field. It is only visible while the field contains text.</summary>
public sealed class InputClearBtn : Component
{
    /// <summary>If null, the field on its node or on the next parent with one.</summary>
    [Optional] public InputField? Input;

    /// <summary>If null, the first button on its node or below.</summary>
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
        // Notify handlers that react to changes, such as searches.
        Input.EndEdit.Raise("");
    }
}
