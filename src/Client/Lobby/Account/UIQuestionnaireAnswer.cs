namespace Skirmish.Client;

/// <summary>A possible answer to a question of the survey.</summary>
public sealed class UIQuestionnaireAnswer : Component
{
    public Toggle Choice;
    public Label Text;

    /// <param name="singleChoice">Null if several answers can be selected.</param>
    public void Init(string text, ToggleGroup? singleChoice)
    {
        Text.Text = text;

        // Toggles join their group when they are activated.
        Choice.SceneNode.SetActive(false);
        Choice.Group = singleChoice;
        Choice.SceneNode.SetActive(true);
    }
}
